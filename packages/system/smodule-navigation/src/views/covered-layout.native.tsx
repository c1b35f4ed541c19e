import {useNavigationState} from '@react-navigation/native';
import {type ReactElement, useContext} from 'react';
import {isFullScreen} from '../registry';
import {CoveredContext} from './covered';

type Props = {readonly route: {readonly key: string}; readonly children: ReactElement};

/** Tells a screen whether it lies under another full screen, or in a tab that isn't selected. */
const CoveredLayout = ({route, children}: Props) => {
  const isInCovered = useContext(CoveredContext);
  const isCovered = useNavigationState(({type, routes, index}) => {
    const own = routes.findIndex(({key}) => key === route.key);
    return type === 'tab' ? own !== index : routes.slice(own + 1).some(({name}) => isFullScreen(name));
  });
  return <CoveredContext value={isInCovered || isCovered}>{children}</CoveredContext>;
};

export const renderCoveredLayout = ({route, children}: Props): ReactElement => (
  <CoveredLayout route={route}>{children}</CoveredLayout>
);
