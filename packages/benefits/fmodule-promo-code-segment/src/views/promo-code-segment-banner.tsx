import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useSpawnAfterMount} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {BannerState} from '../selector';
import {selector} from '../selector';
import {GradientPromoIcon} from './gradient-promo-icon';

const ICON_SIZE = 40;

const PromoCodeBannerView = ({state: {data}, dispatch}: BoundProps<BannerState, Msg>) => {
  const {styles, theme} = useStyles(stylesheet);
  if (!data) return null;
  const {title, ...icon} = data;
  return (
    <PressArea
      role="button"
      onPress={() => dispatch(msgs.bannerPressed())}
      style={({pressed}) => [styles.banner, pressed && styles.pressed]}
      testID="PromoCodeSegmentBanner"
    >
      <GradientPromoIcon {...icon} iconSize={ICON_SIZE} gradientStyle={styles.icon} />
      <Typography.BodyLBold style={styles.title}>{title}</Typography.BodyLBold>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};

const ConnectedBanner = connect(moduleDefinition, PromoCodeBannerView, selector);

/** Offers a promo code to customers of certain segments. Renders nothing for other customers. */
export const PromoCodeSegmentBanner = () => {
  const instanceID = useSpawnAfterMount(moduleDefinition);
  return instanceID === undefined ? null : <ConnectedBanner instanceID={instanceID} />;
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  banner: {
    ...components.rowAI,
    gap: paddings.x6,
    marginBottom: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  pressed: {opacity: 0.8},
  icon: {
    ...components.hidden,
    alignItems: 'center',
    justifyContent: 'center',
    width: 56,
    height: 56,
    borderRadius: roundings.x8,
  },
  title: {flex: 1},
}));
