import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {getListPadding} from './measures';

type Props = {
  readonly title: string;
  /** Street and house number. */
  readonly address: string;
  readonly onBackPress: () => void;
  readonly onAddressPress: () => void;
  /** Side padding, if the rows below have less of it than a list of stores. */
  readonly inset?: number;
  readonly testID?: string;
};

/** Title of the list and its delivery address. */
export const RedesignHeader = memo((props: Props) => {
  const {title, address, onBackPress, onAddressPress, inset, testID} = props;
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={[styles.header, inset !== undefined && {paddingHorizontal: inset}]}>
      <ButtonRound
        icon={IconNames.arrowsArrowLeft24}
        style="secondary"
        onPress={onBackPress}
        accessibilityLabel={t('button.back')}
        prefixTestID={combineTestID(testID, 'Back')}
      />
      <View style={styles.texts}>
        <Typography.H4Bold accessibilityRole="header" aria-level={1} numberOfLines={1}>
          {title}
        </Typography.H4Bold>
        <PressArea
          drawnHeight={20}
          aria-label={t('accessibility.addressLabel', {address})}
          onPress={onAddressPress}
          style={({pressed}) => [styles.address, pressed && styles.pressed]}
          testID={combineTestID(testID, 'Address')}
        >
          <Typography.BodyS numberOfLines={1} style={styles.street}>
            {address}
          </Typography.BodyS>
          <Icon name={IconNames.chevronsChevronDown16} size={16} color={theme.colors.text.textSecondary} />
        </PressArea>
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}, {insets, screen}) => ({
  header: {
    ...components.rowAI,
    minHeight: 56 + insets.top,
    gap: paddings.x6,
    paddingTop: insets.top + paddings.x3,
    paddingBottom: paddings.x3,
    paddingHorizontal: getListPadding(screen.width),
    backgroundColor: colors.surface.surfacePrimary,
    // Above the list, which scrolls below the header.
    zIndex: 1,
  },
  texts: {flex: 1, alignItems: 'flex-start'},
  address: {...components.rowAI, gap: paddings.x1, maxWidth: '100%'},
  street: {flexShrink: 1, color: colors.text.textSecondary},
  pressed: {opacity: 0.6},
}));
