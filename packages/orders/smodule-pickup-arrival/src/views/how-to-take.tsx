import type {IconName} from '@lmco/dsgn-sstm';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type WayProps = {
  readonly icon: IconName;
  readonly title: string;
  readonly hint: string;
  readonly onPress: () => void;
};

const HandoverOption = ({icon, title, hint, onPress}: WayProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      role="button"
      onPress={onPress}
      style={({pressed}) => [styles.way, pressed && styles.pressed]}
      testID={`HowToTake-${icon}`}
    >
      <Icon name={icon} color={theme.colors.text.textPrimary} />
      <View style={styles.words}>
        <Typography.BodyLBold>{title}</Typography.BodyLBold>
        <Typography.BodyM style={styles.quiet}>{hint}</Typography.BodyM>
      </View>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};

type Props = {readonly onStorePress: () => void; readonly onParkingPress: () => void};

/** Lets the customer choose where to receive the order: inside the store, or at their car. */
export const HowToTake = ({onStorePress, onParkingPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.ways}>
      <HandoverOption
        icon={IconNames.deliveryRetailer24}
        title={t('howToTake.store')}
        hint={t('howToTake.storeHint')}
        onPress={onStorePress}
      />
      <HandoverOption
        icon={IconNames.deliveryPin24}
        title={t('howToTake.parking')}
        hint={t('howToTake.parkingHint')}
        onPress={onParkingPress}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  ways: {gap: paddings.x4, paddingHorizontal: paddings.x8},
  way: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: paddings.x6,
    minHeight: 72,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.6},
  words: {flex: 1, minWidth: 0},
  quiet: {color: colors.text.textSecondary},
}));
