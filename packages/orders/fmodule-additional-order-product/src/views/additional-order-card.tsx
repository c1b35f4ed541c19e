import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type CardProps = PropsWithChildren<{readonly title: string}>;

/** Shown while the order still takes products. The children show which ones. */
export const ActiveAdditionalOrder = ({title, children}: CardProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.active}>
      <View style={styles.header}>
        <Typography.BodyM style={styles.title}>{title}</Typography.BodyM>
        <View style={styles.picture}>
          <Illustration source={EIllustrations.IllustrationPickupBag} width={126} height={112} />
        </View>
      </View>
      {children}
    </View>
  );
};

/** Shown when the order takes no more products, with the reason. */
export const DisabledAdditionalOrder = ({title}: Pick<CardProps, 'title'>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.disabled}>
      <Typography.BodyS style={styles.reason}>{title}</Typography.BodyS>
      <View style={styles.corner}>
        <Illustration source={EIllustrations.IllustrationMCartGoods} width={114} height={86} />
      </View>
    </View>
  );
};

type Props = PropsWithChildren<{
  /** The reason why nothing can be added. */
  readonly status?: string | undefined;
  readonly active: boolean;
  readonly withDisabledAdditionalOrder?: boolean | undefined;
  readonly paddingHorizontal?: number | undefined;
  readonly testID?: string | undefined;
}>;

/** Shows whether a placed order takes more products. */
export const AdditionalOrderComponent = ({
  status = '',
  active,
  withDisabledAdditionalOrder = true,
  paddingHorizontal,
  testID,
  children,
}: Props) => {
  const {theme} = useStyles(stylesheet);
  const title = active ? t('additionalOrderCard.title') : status;
  const card = () => {
    if (!title) return null;
    if (active) return <ActiveAdditionalOrder title={title}>{children}</ActiveAdditionalOrder>;
    return withDisabledAdditionalOrder ? <DisabledAdditionalOrder title={title} /> : null;
  };
  return (
    <View style={{paddingHorizontal: paddingHorizontal ?? theme.paddings.x8}} testID={testID}>
      {card()}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  active: {
    overflow: 'hidden',
    borderRadius: roundings.x8,
    backgroundColor: colors.banner.bannersDefaultBannerGreen,
  },
  header: {minHeight: 112, paddingLeft: paddings.x8},
  title: {paddingTop: paddings.x8, paddingRight: 126},
  picture: {position: 'absolute', top: 0, right: 0},
  disabled: {
    overflow: 'hidden',
    padding: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.background.backgroundPrimary,
  },
  reason: {paddingRight: 114},
  corner: {position: 'absolute', right: 0, bottom: 0},
}));
