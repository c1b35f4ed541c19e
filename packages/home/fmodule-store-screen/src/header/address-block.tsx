import type {ShipAddress} from '@lmco/core-utils';
import {noop} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {ProfileHeaderButton} from '@lmco/smodule-b2b-core/views';
import {RingButton} from '@lmco/smodule-notifications/views';
import {memo} from 'react';
import {View} from 'react-native';
import {ADDRESS_BLOCK_HEIGHT} from './measures';
import {t} from './texts';

type Props = {
  readonly address: ShipAddress | undefined;
  readonly onAddressPress: () => void;
  readonly onProfilePress: () => void;
  /** Without it there is no back button. */
  readonly onBackPress?: (() => void) | undefined;
};

/** The delivery address, with buttons for the notifications and the profile. */
export const AddressBlock = memo(({address, onAddressPress, onProfilePress, onBackPress}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {street, building} = address ?? {};
  // Two texts, so that a long street is cut off while the house number stays visible.
  const [streetText, houseText] =
    street && building ? [`${street},`, `\u00a0${building}`] : [street || building || t('chooseAddress'), ''];
  return (
    <View style={styles.block}>
      {onBackPress ? (
        <ButtonRound icon={IconNames.arrowsArrowLeft24} style="secondary" onPress={onBackPress} />
      ) : null}
      <View style={styles.place}>
        <PressArea
          testID="Address"
          aria-label={t('changeAddress', {address: streetText + houseText})}
          onPress={onAddressPress}
          style={({pressed}) => [styles.address, pressed && styles.pressed]}
        >
          <Typography.BodyXs numberOfLines={1} style={styles.caption}>
            {t('delivery')}
          </Typography.BodyXs>
          <View style={styles.line}>
            <Typography.H5Bold numberOfLines={1} style={styles.text}>
              {streetText}
            </Typography.H5Bold>
            <Typography.H5Bold numberOfLines={1} style={styles.house}>
              {houseText}
            </Typography.H5Bold>
            <Icon name={IconNames.chevronsChevronDown16} size={16} style={styles.arrow} />
          </View>
        </PressArea>
      </View>
      <RingButton iconColor={theme.colors.text.textPrimary} source="main_page" addOnDisposeCallback={noop} />
      <ProfileHeaderButton onPress={onProfilePress} />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  block: {
    ...components.rowAI,
    height: ADDRESS_BLOCK_HEIGHT,
    gap: paddings.x4,
    paddingTop: paddings.x4,
    paddingHorizontal: paddings.x8,
  },
  place: {flex: 1},
  address: {alignSelf: 'flex-start', maxWidth: '100%'},
  pressed: {opacity: 0.7},
  caption: {color: colors.text.textTertiary},
  line: components.rowAI,
  text: {flexShrink: 1},
  house: {flexShrink: 0, maxWidth: '50%'},
  arrow: {marginLeft: paddings.x2},
}));
