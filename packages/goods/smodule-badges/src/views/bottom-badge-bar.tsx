import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback} from '@lmco/dsgn-sstm/views';
import type {ProductBadge} from '@lmco/smodule-products';
import {memo, type PropsWithChildren, useMemo} from 'react';
import {View} from 'react-native';
import {type BarProps, getBadgeHeight, getLeftColumn, getRightColumn} from '../columns';
import {
  LEFT_BADGE_IMAGE_WIDTH,
  MEDIUM_BADGE_HEIGHT,
  MEDIUM_RIGHT_BADGE_WIDTH,
  SMALL_BADGE_HEIGHT,
  SMALL_RIGHT_BADGE_WIDTH,
} from '../kinds';
import {TextBadge} from './badge-component';

type Size = {readonly width: number; readonly height: number};

/** A picture in a place of fixed size, a text as wide as it is. */
const SizedBadge = memo(({badge, width, height}: Size & {readonly badge: ProductBadge}) => {
  const {type, image, text, textColor, backgroundColor} = badge;
  const source = useMemo(() => (image ? {uri: image} : undefined), [image]);
  return type === 'IMAGE' ? (
    <ImageWithFallback source={source} resizeMode="contain" style={{width, height}} />
  ) : (
    <TextBadge
      text={text ?? ''}
      colors={backgroundColor}
      textColor={textColor}
      height={height}
      isProductCardRedesignEnabled
    />
  );
});

type LeftProps = {readonly badge: ProductBadge; readonly variant: 's' | 'm'};

export const BottomLeftBadge = ({badge, variant}: LeftProps) => (
  <SizedBadge
    badge={badge}
    width={LEFT_BADGE_IMAGE_WIDTH}
    height={variant === 's' ? SMALL_BADGE_HEIGHT : MEDIUM_BADGE_HEIGHT}
  />
);

export const BottomRightBadge = (props: Size & {readonly badge: ProductBadge}) => <SizedBadge {...props} />;

export const BottomBadgesLeft = ({children, ...props}: PropsWithChildren<BarProps>) => {
  const {badges, height} = getLeftColumn(props);
  const isSingle = badges.length + (props.numOfMorePriorBadges ?? 0) === 1;
  const {styles} = useStyles(stylesheet, {isSingle});
  return (
    <View style={[styles.left, {height}]}>
      {badges.map(badge => (
        <BottomLeftBadge key={badge.id} badge={badge} variant={props.isProductsList ? 's' : 'm'} />
      ))}
      {children ? <View style={styles.own}>{children}</View> : null}
    </View>
  );
};

export const BottomBadgesRight = (props: Pick<BarProps, 'productBadges' | 'isProductsList'>) => {
  const {badges, height} = getRightColumn(props);
  const {styles} = useStyles(stylesheet);
  return badges.length > 0 ? (
    <View style={[styles.right, {height}]}>
      {badges.map(badge => (
        <BottomRightBadge
          key={badge.id}
          badge={badge}
          width={props.isProductsList ? SMALL_RIGHT_BADGE_WIDTH : MEDIUM_RIGHT_BADGE_WIDTH}
          height={getBadgeHeight(props.isProductsList)}
        />
      ))}
    </View>
  ) : null;
};

/** Along the lower edge of a photo: the card's own badges and the service's on the left, the subscription's on the right. */
export const BottomBadgeBar = ({children, ...props}: PropsWithChildren<BarProps>) => (
  <View style={useStyles(stylesheet).styles.bar}>
    <BottomBadgesLeft {...props}>{children}</BottomBadgesLeft>
    <BottomBadgesRight productBadges={props.productBadges} isProductsList={props.isProductsList} />
  </View>
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  bar: {flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', width: '100%'},
  left: {
    ...components.hidden,
    flex: 1,
    alignItems: 'flex-start',
    marginRight: paddings.x2,
    variants: {
      isSingle: {true: {justifyContent: 'flex-end'}, false: {justifyContent: 'space-between'}},
    },
  },
  own: {flexDirection: 'row', alignItems: 'flex-end', gap: paddings.x1},
  right: {alignItems: 'flex-end', justifyContent: 'space-between'},
}));
