import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ProductBadge, ProductBadgeSet} from '@lmco/smodule-products';
import {useMemo} from 'react';
import {View} from 'react-native';
import {MEDIUM_BADGE_HEIGHT} from '../kinds';
import {BadgeComponent, TextBadge} from './badge-component';
import {PhotoPill} from './photo-pill';
import {type RenderPart, TopBadgeBar} from './top-badge-bar';

const prepareBadges = (badges: ProductBadgeSet | null | undefined) => ({
  topLeftBadges: badges?.topLeft?.filter(({type}) => type === 'IMAGE') ?? [],
  bottomLeftBadge: badges?.bottomLeft?.find(({type}) => type === 'TEXT'),
  bottomRightBadge: badges?.bottomRight?.[0],
});

/** A dish has one badge in each place. */
export const usePrepareBadges = (badges: ProductBadgeSet | null | undefined) =>
  useMemo(() => prepareBadges(badges), [badges]);

type ShownBadges = {
  /** "−24%" */
  readonly discountLabel?: string | undefined;
  readonly renderPart?: RenderPart;
  readonly isProductCardRedesignEnabled?: boolean;
};

type BarProps = ShownBadges & {
  readonly leftBadge?: ProductBadge | undefined;
  readonly rightBadge?: ProductBadge | undefined;
};

export const RestaurantBottomBadgeBar = (props: BarProps) => {
  const {leftBadge, rightBadge, discountLabel, renderPart, isProductCardRedesignEnabled} = props;
  const {styles} = useStyles(stylesheet, {isAlone: renderPart === 'only_bottom'});
  return leftBadge || rightBadge || discountLabel ? (
    <View style={styles.bar}>
      {discountLabel ? <PhotoPill tone="ink">{discountLabel}</PhotoPill> : null}
      {leftBadge ? (
        <TextBadge
          text={leftBadge.text ?? ''}
          colors={leftBadge.backgroundColor}
          textColor={leftBadge.textColor}
          height={MEDIUM_BADGE_HEIGHT}
          isProductCardRedesignEnabled={isProductCardRedesignEnabled}
        />
      ) : null}
      {rightBadge ? (
        <View style={styles.right}>
          <BadgeComponent badge={rightBadge} height={MEDIUM_BADGE_HEIGHT} />
        </View>
      ) : null}
    </View>
  ) : null;
};

type Props = ShownBadges & {readonly productBadges?: ProductBadgeSet | null | undefined};

/** The badges on the photo of a dish. */
export const RestaurantProductBadgeContainer = ({productBadges, ...shown}: Props) => {
  const {topLeftBadges, bottomLeftBadge, bottomRightBadge} = usePrepareBadges(productBadges);
  const {renderPart} = shown;
  return (
    <>
      {renderPart === 'only_bottom' ? null : <TopBadgeBar badges={topLeftBadges} renderPart={renderPart} />}
      {renderPart === 'only_top' ? null : (
        <RestaurantBottomBadgeBar {...shown} leftBadge={bottomLeftBadge} rightBadge={bottomRightBadge} />
      )}
    </>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  bar: {
    ...components.rowAI,
    gap: paddings.x2,
    // If only this bar is rendered, it is part of the normal layout of the card.
    variants: {
      isAlone: {
        true: {},
        false: {position: 'absolute', left: paddings.x4, right: paddings.x4, bottom: paddings.x4},
      },
    },
  },
  right: {marginLeft: 'auto'},
}));
