import type {SurfaceColorToken} from '@lmco/core-theme';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {ButtonRound, type ButtonRoundProps, diameters} from '../buttons/button-round';
import {Typography} from '../text/typography';
import {t} from '../texts';
import {BOTTOM_SHEET_HEADER_HEIGHT, getHandleContainerPadding, HANDLE_HEIGHT} from './measures';

export type BottomSheetHeaderProps = {
  readonly title?: string;
  /** Removes the background, for headers that lie over the content. */
  readonly transparent?: boolean;
  /** Shows the handle by which the sheet can be dragged. */
  readonly swipeHandle?: boolean;
  readonly hasCloseButton?: boolean;
  readonly onClosePress?: () => void;
  readonly closeButtonProps?: Partial<ButtonRoundProps>;
  readonly closeButtonAccessibilityLabel?: string;
  readonly additionalLeftButton?: ButtonRoundProps;
  readonly backgroundColor?: SurfaceColorToken;
  readonly buttonsType?: 'round';
  readonly prefixTestID?: string;
};

export const BottomSheetHeader = memo(
  ({
    title,
    transparent = false,
    swipeHandle = false,
    hasCloseButton = false,
    onClosePress,
    closeButtonProps,
    closeButtonAccessibilityLabel = t('accessibility.close'),
    additionalLeftButton,
    backgroundColor = 'surfacePrimary',
    prefixTestID,
  }: BottomSheetHeaderProps) => {
    const hasRow = Boolean(title || hasCloseButton || additionalLeftButton);
    const {styles, theme} = useStyles(stylesheet, {
      hasRow,
      isUnderHandle: hasRow && swipeHandle,
      isCentred: additionalLeftButton !== undefined,
    });
    const background = transparent ? undefined : {backgroundColor: theme.colors.surface[backgroundColor]};
    return (
      <View style={[styles.header, background]} {...testProps(prefixTestID, 'BottomSheetHeader')}>
        {swipeHandle ? (
          <View style={styles.handlePlace}>
            <View style={styles.handle} />
          </View>
        ) : null}
        {additionalLeftButton ? <ButtonRound {...additionalLeftButton} /> : null}
        <Typography.H4Bold style={styles.title} numberOfLines={2} role={title ? 'heading' : undefined}>
          {title}
        </Typography.H4Bold>
        {hasCloseButton ? (
          <ButtonRound
            icon="lineCross16"
            style={transparent ? 'white' : 'secondary'}
            size="m"
            onPress={onClosePress}
            accessibilityLabel={closeButtonAccessibilityLabel}
            prefixTestID={combineTestID(prefixTestID, 'CloseButton')}
            {...closeButtonProps}
          />
        ) : additionalLeftButton ? (
          // As wide as the button on the other side, so that the title stays centred.
          <View style={{width: diameters[additionalLeftButton.size ?? 'm']}} />
        ) : null}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(theme => {
  const {components, colors, paddings, roundings} = theme;
  return {
    header: {
      ...components.rowAI,
      gap: paddings.x4,
      paddingHorizontal: paddings.x8,
      variants: {
        hasRow: {
          // Lets the header grow, so that a title with two lines or a large font size isn't cut off.
          true: {minHeight: BOTTOM_SHEET_HEADER_HEIGHT, paddingVertical: paddings.x4},
          false: {height: HANDLE_HEIGHT + 2 * getHandleContainerPadding(theme)},
        },
        isUnderHandle: {true: {paddingTop: paddings.x6, paddingBottom: paddings.x2}},
      },
    },
    handlePlace: {position: 'absolute', top: paddings.x3, left: 0, right: 0, alignItems: 'center'},
    handle: {
      width: paddings.x20,
      height: paddings.x2,
      borderRadius: roundings.Rounded,
      backgroundColor: colors.surface.surfaceAdditional,
    },
    title: {
      flex: 1,
      color: colors.text.textPrimary,
      variants: {isCentred: {true: {textAlign: 'center'}}},
    },
  };
});
