import type {ScreenComponent} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import type {ComponentType} from 'react';
import {createContext, useContext, useMemo} from 'react';

/**
 * The instance that the stack shows. Another press on "tips" replaces the instance, while the screens stay.
 */
export const InstanceContext = createContext('');

type Props = ScreenProps<{readonly instanceID: string}>;

/** Binds a screen to the instance of the stack, whichever instance its own parameters name. */
export const bindToStack = (View: unknown): ScreenComponent => {
  const Bound = View as ComponentType<Props>;
  const Screen = ({route, navigation}: Props) => {
    const instanceID = useContext(InstanceContext);
    const bound = useMemo(() => ({...route, params: {...route.params, instanceID}}), [route, instanceID]);
    return <Bound route={bound} navigation={navigation} />;
  };
  return Screen as unknown as ScreenComponent;
};
