import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import type {ReactNode} from 'react';
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {Pressable, View} from 'react-native';
import {DragGuard} from './drag-guard';

export type BottomSheetModalScreenWrapperProps = {
  readonly testID?: string;
  /** False keeps drags on the content from moving the sheet. */
  readonly contentGestureEnabled?: boolean;
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly contentWrapperStyle?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
  readonly renderHeader?: () => ReactNode;
  readonly onBackdropPress?: () => void;
};

/** The frame of a screen that is shown as a sheet. */
export const BottomSheetModalScreenWrapper = memo(
  ({
    testID,
    contentGestureEnabled = true,
    containerStyle,
    contentWrapperStyle,
    children,
    renderHeader,
    onBackdropPress,
  }: BottomSheetModalScreenWrapperProps) => {
    const {styles, theme} = useStyles(stylesheet);
    return (
      <View
        style={[theme.components.flex, containerStyle]}
        testID={combineTestID(testID, 'BottomSheetModalScreenWrapper')}
      >
        <DragGuard>
          <Pressable
            style={styles.backdrop}
            onPress={onBackdropPress}
            accessible={false}
            focusable={false}
            aria-hidden
            importantForAccessibility="no-hide-descendants"
          />
        </DragGuard>
        <View style={contentWrapperStyle}>
          {renderHeader?.()}
          <DragGuard isEnabled={!contentGestureEnabled}>
            <View collapsable={false} style={styles.content}>
              {children}
            </View>
          </DragGuard>
        </View>
      </View>
    );
  },
);

const stylesheet = createStyleSheet({
  backdrop: {position: 'absolute', top: 0, bottom: 0, left: 0, right: 0},
  // Content that fills the sheet, or scrolls in it, finds the same room as without this view.
  content: {flexGrow: 1, flexShrink: 1},
});
