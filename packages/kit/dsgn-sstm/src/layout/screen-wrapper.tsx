import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export interface ScreenWrapperProps extends PropsWithChildren {
  testID?: string;
}

/** The background of a screen. Keeps the content clear of the notch and the system bars. */
export const ScreenWrapper = ({testID, children}: ScreenWrapperProps) => (
  <View testID={testID} style={useStyles(stylesheet).styles.screen}>
    {children}
  </View>
);

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  screen: {
    flex: 1,
    paddingTop: insets.top,
    paddingBottom: insets.bottom,
    backgroundColor: colors.surface.onLightSurfacePrimary,
  },
}));
