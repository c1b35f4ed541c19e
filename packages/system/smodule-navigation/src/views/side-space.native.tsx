import {IS_IOS} from '@lmco/core-device';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {useNavigationState} from '@react-navigation/native';
import type {ReactElement} from 'react';
import {Keyboard, View} from 'react-native';

type Props = {
  readonly route: {readonly key: string};
  readonly navigation: {readonly getParent: () => unknown; readonly isFocused: () => boolean};
  readonly options: {readonly presentation?: string | undefined};
  readonly children: ReactElement;
};

/**
 * Keeps a screen clear of a camera or system bar at the side of the phone. Screens of inner stacks are already
 * inside this space, except for modal screens on iOS, which always cover the whole window.
 */
export const SideSpace = ({route, navigation, options, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isFirst = useNavigationState(({routes}) => routes[0]?.key === route.key);
  const coversWindow = IS_IOS && !isFirst && options.presentation !== undefined;
  const needsSpace = coversWindow || navigation.getParent() === undefined;
  return (
    <View
      style={[styles.screen, needsSpace && styles.sides]}
      onFocus={() => {
        if (!navigation.isFocused()) Keyboard.dismiss();
      }}
    >
      {children}
    </View>
  );
};

const stylesheet = createStyleSheet((_, {insets}) => ({
  screen: {flex: 1},
  // Not as padding, which doesn't apply to absolute views inside.
  sides: {marginLeft: insets.left, marginRight: insets.right},
}));
