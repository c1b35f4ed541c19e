import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {Product, ProductBadgeSet} from '@lmco/smodule-products';
import {Children, type PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {MEDIUM_BADGE_HEIGHT} from '../kinds';
import {t} from '../texts';
import {BottomBadgeBar} from './bottom-badge-bar';
import {PharmBadge} from './pharm-badge';
import {DiscountFatBadge} from './photo-pill';

type GroupProps = PropsWithChildren<{readonly badgeContainerStyle?: StyleProp<ViewStyle>}>;

/** Lies along the lower edge of a photo. */
export const BadgeGroupOnBottom = ({badgeContainerStyle, children}: GroupProps) => (
  <View style={[useStyles(stylesheet).styles.group, badgeContainerStyle]}>{children}</View>
);

type Badges = PropsWithChildren<{readonly productBadges?: ProductBadgeSet | null | undefined}>;

const countGiven = (children: Badges['children']): number => Children.toArray(children).length;

/** The badges of a card; its own ones are the children. */
export const CardProductBadges = ({productBadges, children}: Badges) => (
  <BadgeGroupOnBottom>
    <BottomBadgeBar productBadges={productBadges} numOfMorePriorBadges={countGiven(children)}>
      {children}
    </BottomBadgeBar>
  </BadgeGroupOnBottom>
);

/** The same on the smaller cards of lists. */
export const ListProductBadges = ({productBadges, badgeContainerStyle, children}: Badges & GroupProps) => (
  <BadgeGroupOnBottom badgeContainerStyle={badgeContainerStyle}>
    <BottomBadgeBar productBadges={productBadges} numOfMorePriorBadges={countGiven(children)} isProductsList>
      {children}
    </BottomBadgeBar>
  </BadgeGroupOnBottom>
);

type Props = Omit<Badges, 'children'> & {
  readonly product: Pick<Product, 'discountPercent' | 'active' | 'isPrescriptionDrug'>;
  readonly isProductCardRedesignEnabled?: boolean;
};

export const BottomBadges = ({product, productBadges, isProductCardRedesignEnabled = false}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {discountPercent, active, isPrescriptionDrug} = product;
  return (
    <CardProductBadges productBadges={productBadges}>
      {active && discountPercent ? <DiscountFatBadge discount={discountPercent} /> : null}
      {isPrescriptionDrug && !isProductCardRedesignEnabled ? (
        <View style={styles.pharm}>
          <PharmBadge text={t('pharm')} height={MEDIUM_BADGE_HEIGHT} />
        </View>
      ) : null}
    </CardProductBadges>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  group: {position: 'absolute', left: paddings.x2, right: paddings.x2, bottom: paddings.x2},
  pharm: {flexDirection: 'row', paddingTop: paddings.x6},
}));
