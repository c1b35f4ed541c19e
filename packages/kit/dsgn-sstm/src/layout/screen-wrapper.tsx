import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export interface ScreenWrapperProps extends PropsWithChildren {
  testID?: string;
}

/** The ground of a screen, whose content keeps clear of the notch and the system's bars. */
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
    paddingLeft: insets.left,
    paddingRight: insets.right,
    backgroundColor: colors.surface.onLightSurfacePrimary,
  },
}));
