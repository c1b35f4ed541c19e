import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Header, type HeaderProps} from './header';

export type ScreenWithHeaderProps = PropsWithChildren<HeaderProps> & {
  /** A white background instead of a grey one, for a screen that isn't made of white cards. */
  isWhite?: boolean;
  testID?: string;
};

/** A whole screen: its background, its header and the content below. */
export const ScreenWithHeader = ({isWhite = false, testID, children, ...header}: ScreenWithHeaderProps) => (
  <View style={useStyles(stylesheet, {isWhite}).styles.screen} testID={testID}>
    <Header useTopInset {...header} />
    {children}
  </View>
);

const stylesheet = createStyleSheet(({colors}) => ({
  screen: {
    flex: 1,
    backgroundColor: colors.background.backgroundPrimary,
    variants: {isWhite: {true: {backgroundColor: colors.surface.surfacePrimary}}},
  },
}));
