import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useEffect, useMemo} from 'react';
import {View} from 'react-native';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import {t} from '../texts';

type Props = {readonly shipmentNumber: string};

/** Bonuses that a shipment would bring to whoever joins while there is time. */
export const DelayedAccrualBanner = memo(({shipmentNumber}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const flags = useMemo(() => ({bannerType: 'delayedAccruals', shipmentNumber}) as const, [shipmentNumber]);
  const [{bannerInfo}, dispatch] = useSpawnWithToRoute(moduleDefinition, undefined, flags);
  const banner = bannerInfo?.delayedAccruals;
  const isShown = banner !== undefined;
  useEffect(() => {
    if (isShown) dispatch(msgs.delayedAccuralsBannerViewed());
  }, [isShown, dispatch]);
  if (!banner) return null;
  const {title, text = t('bonusesLabel.tapLabel')} = banner;
  return (
    <PressArea
      style={({pressed}) => [styles.banner, pressed && styles.pressed]}
      aria-label={`${t('bonusesLabel.varaZizir')}. ${title}. ${text}`}
      onPress={() => dispatch(msgs.pressLink())}
      testID="DelayedAccrualBanner"
    >
      <Icon name={IconNames.paymentVekto24} size={36} color={theme.colors.text.onLightTextAccentVekto} />
      <View style={styles.texts}>
        <Typography.BodyLBold style={styles.title}>{title}</Typography.BodyLBold>
        <Typography.BodyM style={styles.text}>{text}</Typography.BodyM>
      </View>
      <Icon
        name={IconNames.chevronsChevronRight16}
        size={16}
        color={theme.colors.text.onLightTextSecondary}
      />
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  banner: {
    ...components.rowAI,
    gap: paddings.x6,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: '#E1F1F2',
  },
  pressed: {opacity: 0.8},
  texts: {flex: 1},
  title: {color: colors.text.onLightTextPrimary},
  text: {color: colors.text.onLightTextSecondary},
}));
