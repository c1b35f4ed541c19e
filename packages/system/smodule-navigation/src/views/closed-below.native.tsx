import type {NativeStackView} from '@react-navigation/native-stack';
import {
  type ComponentProps,
  cloneElement,
  type ReactElement,
  type ReactNode,
  useLayoutEffect,
  useRef,
} from 'react';

type StackView = ReactElement<ComponentProps<typeof NativeStackView>>;
type Screens = Pick<StackView['props'], 'state' | 'descriptors'>;
type Keyed = {readonly key: string};

/** Adds the modal screens that have closed below a screen that is still open, without their content. */
const addClosedBelow = (open: Screens, before: Screens): Screens => {
  const {state, descriptors} = open;
  const isOpen = ({key}: Keyed) => key in descriptors;
  const isModal = ({key}: Keyed) => before.descriptors[key]?.options.presentation !== undefined;
  const closed = before.state.routes.filter(route => !isOpen(route) && isModal(route));
  if (closed.length === 0) return open;
  const findOpenAbove = (route: Keyed) =>
    before.state.routes.slice(before.state.routes.findIndex(({key}) => key === route.key)).find(isOpen);
  const routes = state.routes.flatMap(route => [
    ...closed.filter(one => findOpenAbove(one)?.key === route.key),
    route,
  ]);
  const emptied = closed.map(({key}) => [key, {...before.descriptors[key]!, render: () => <></>}]);
  return {
    state: {...state, routes, index: routes.length - 1},
    descriptors: {...Object.fromEntries(emptied), ...descriptors},
  };
};

/**
 * iOS closes a modal screen only together with all screens above it. So if a late response closes one below a page that
 * the customer has opened since, its empty native screen stays until that page closes too.
 */
const WithClosedScreens = ({stack}: {readonly stack: StackView}) => {
  const shown = useRef<Screens>(stack.props);
  const screens = addClosedBelow(stack.props, shown.current);
  useLayoutEffect(() => {
    shown.current = screens;
  });
  return cloneElement(stack, screens);
};

export const renderStackLayout = ({children}: {readonly children: ReactNode}): ReactElement => (
  <WithClosedScreens stack={children as StackView} />
);
