import type {ScreenComponent} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import type {ComponentType} from 'react';
import {createContext, useContext, useMemo} from 'react';

/** The transfer that the stack shows: another press on "tips" puts a new one in its place, under the same screens. */
export const InstanceContext = createContext('');

type Props = ScreenProps<{readonly instanceID: string}>;

/** Screens of the stack are bound to its instance, whichever their own parameters named when they opened. */
export const ofStack = (View: unknown): ScreenComponent => {
  const Bound = View as ComponentType<Props>;
  const Screen = ({route, navigation}: Props) => {
    const instanceID = useContext(InstanceContext);
    const bound = useMemo(() => ({...route, params: {...route.params, instanceID}}), [route, instanceID]);
    return <Bound route={bound} navigation={navigation} />;
  };
  return Screen as unknown as ScreenComponent;
};
