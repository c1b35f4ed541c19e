import {useSpawnAfterMount, useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {NoLayoutShift} from '@lmco/smodule-navigation/views';
import {Seen} from '@lmco/utils-views/views';
import {type ComponentProps, useEffect, useRef} from 'react';
import {View} from 'react-native';
import type {Flags, Msg, State} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import {t} from '../texts';

const MESSAGES_BY_TYPE = {
  delayedAccruals: {viewed: msgs.delayedAccuralsBannerViewed, clicked: msgs.delayedAccuralsBannerClicked},
  universalAnnounce: {
    viewed: msgs.universalAnnounceBannerViewed,
    clicked: msgs.universalAnnounceBannerClicked,
  },
};

/** Scroll position of the page that contains the banner. */
export type ScrollProps = Pick<ComponentProps<typeof NoLayoutShift>, 'scrollY'>;

/** The banner is requested again when the total changes, for example because a product was missing. */
export type TotalProps = {readonly shipmentTotal?: number | undefined};

type Props = Pick<Flags, 'bannerType'> & ScrollProps & TotalProps & {readonly instanceId: string};

const Banner = ({bannerType, instanceId, scrollY, shipmentTotal}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {bannerType});
  const [{bannerInfo}, dispatch] = useSpawnedModule<State, Msg>(instanceId);
  const requestedTotal = useRef(shipmentTotal);
  useEffect(() => {
    if (requestedTotal.current === shipmentTotal) return;
    requestedTotal.current = shipmentTotal;
    dispatch(msgs.requestPromoBanner());
  }, [shipmentTotal, dispatch]);
  const {viewed, clicked} = MESSAGES_BY_TYPE[bannerType];
  const banner = bannerInfo?.[bannerType];
  if (!banner) return null;
  const {title, text = t('bonusesLabel.tapLabel')} = banner;
  return (
    <NoLayoutShift isKnown isCodeLate until="closed" scrollY={scrollY} gap={styles.page.gap}>
      <Seen onSeen={() => dispatch(viewed())}>
        <PressArea
          style={({pressed}) => [styles.banner, pressed && styles.pressed]}
          aria-label={`${t('bonusesLabel.varaZizir')}. ${title}. ${text}`}
          onPress={() => {
            dispatch(clicked());
            dispatch(msgs.pressLink());
          }}
          testID={`BonusBanner.${bannerType}`}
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
      </Seen>
    </NoLayoutShift>
  );
};

/** Renders nothing if the bonus programme has no banner for this place. */
export const PromoBanner = ({scrollY, shipmentTotal, ...flags}: Flags & ScrollProps & TotalProps) => {
  const instanceId = useSpawnAfterMount(moduleDefinition, flags);
  return instanceId ? (
    <Banner
      bannerType={flags.bannerType}
      instanceId={instanceId}
      scrollY={scrollY}
      shipmentTotal={shipmentTotal}
    />
  ) : null;
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  banner: {
    ...components.rowAI,
    gap: paddings.x6,
    padding: paddings.x8,
    backgroundColor: '#E1F1F2',
    variants: {
      bannerType: {
        delayedAccruals: {borderRadius: roundings.x10},
        // In a store, the banner is a card with side margins, like the cards around it.
        universalAnnounce: {marginHorizontal: paddings.x8, borderRadius: roundings.x8},
      },
    },
  },
  /** The gap between the blocks of both pages that have the banner. */
  page: {gap: paddings.x4},
  pressed: {opacity: 0.8},
  texts: {flex: 1},
  title: {color: colors.text.onLightTextPrimary},
  text: {color: colors.text.onLightTextSecondary},
}));
