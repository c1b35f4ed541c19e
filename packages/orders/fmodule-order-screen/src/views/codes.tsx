import {IS_IOS} from '@lmco/core-device';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Path, Svg, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {encode} from 'uqr';
import {t} from '../texts';

type BannerProps = {readonly title: string; readonly description: string; readonly prefixTestID: string};

/** The code that the courier will ask for. */
export const OrderScreenPinCodeBanner = memo(({title, description, prefixTestID}: BannerProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.banner} testID={combineTestID(prefixTestID, 'PinCode')}>
      <Icon name={IconNames.profilePrivate32} size={32} color={theme.colors.text.textPrimary} />
      <View style={styles.bannerTexts}>
        <Typography.BodyMBold testID={combineTestID(prefixTestID, 'PinCodeTitle')}>
          {title}
        </Typography.BodyMBold>
        <Typography.BodyM testID={combineTestID(prefixTestID, 'PinCodeDescription')}>
          {description}
        </Typography.BodyM>
      </View>
    </View>
  );
});

const QR_CODE_SIZE = IS_IOS ? 110 : 128;
const QR_CODE_COLOR = '#24282B';

/** Draws all dark squares as a single path. */
const drawQrCode = (value: string) => {
  const {size, data} = encode(value, {border: 0});
  const squares = data.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])));
  return {size, path: squares.join('')};
};

/** The order number as a QR code, which the till reads from the screen. */
export const PickupQRCode = memo(({value}: {readonly value: string}) => {
  const {styles} = useStyles(stylesheet);
  const {size, path} = useMemo(() => drawQrCode(value), [value]);
  return (
    <View style={styles.qr} testID="OrderPickupQr">
      <Typography.BodyMBold style={styles.clue}>{t('qrClue')}</Typography.BodyMBold>
      <Svg width={QR_CODE_SIZE} height={QR_CODE_SIZE} viewBox={`0 0 ${size} ${size}`}>
        <Path d={path} fill={QR_CODE_COLOR} />
      </Svg>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  banner: {
    ...components.rowAI,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.banner.bannersDefaultBannerGold,
  },
  bannerTexts: {flex: 1, marginLeft: paddings.x4},
  qr: {...components.rowAI, gap: paddings.x8, marginTop: paddings.x6},
  clue: {flex: 1},
}));
