import {useCallback} from 'react';
import {View} from 'react-native';
import {TabBarRedesign} from '../../stack/views/tab-bar-redesign';
import {CartTab} from '../../tab/views/cart-tab';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {TabBarState, TabRoute} from '../state';
import {TabPages} from './tab-pages';

type Props = {
  readonly instanceID: string;
  readonly tabBarState: TabBarState;
  readonly dispatch: (msg: Msg) => void;
  readonly onGoBack: () => void;
  readonly testID?: string | undefined;
};

/** The carts of all stores. */
export const ReadyCart = ({instanceID, tabBarState, dispatch, onGoBack, testID}: Props) => {
  const {index, nativeIndex, routes} = tabBarState;
  const shown = nativeIndex ?? index;
  const jumpTo = useCallback(
    (key: string) => dispatch(msgs.changeSelectedTabIndex(routes.findIndex(route => route.key === key))),
    [routes, dispatch],
  );
  const renderPage = (route: TabRoute, isFocused: boolean) => (
    <CartTab cartInstanceId={instanceID} route={route} isTabFocused={isFocused} testID={testID} />
  );
  return (
    <View style={{flex: 1}}>
      <TabBarRedesign
        navigationState={{index: shown, routes}}
        jumpTo={jumpTo}
        onGoBack={onGoBack}
        testID={testID}
      />
      <TabPages routes={routes} index={shown} renderPage={renderPage} />
    </View>
  );
};
