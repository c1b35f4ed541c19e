import {createStyleSheet, IconNames, NO_PRODUCT_PHOTO_IMG, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PageBlock, Photo, PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {convertDate} from '../convert-date';
import type {Refund, RefundLineItem, RefundStatus, RefundTotals} from '../server';
import {getOrderNumber, RefundCode} from '../server';
import {getProductTitle} from '../state';
import {t} from '../texts';
import {ContentRow} from './content-row';

const PHOTO_SIZE = 56;

type HeaderProps = {
  readonly item: RefundLineItem;
  /** The state of the refund, as a text from the server. */
  readonly title: string;
  readonly code: RefundStatus['code'];
};

/** The product that is refunded. */
export const RefundHeader = ({item, title, code}: HeaderProps) => {
  const {productImageUrl} = item;
  const {styles} = useStyles(stylesheet, {code});
  const source = useMemo(
    () => (productImageUrl ? {uri: productImageUrl} : NO_PRODUCT_PHOTO_IMG),
    [productImageUrl],
  );
  return (
    <>
      <Photo source={source} width={PHOTO_SIZE} />
      <View style={styles.texts}>
        <Typography.BodyLBold>{title}</Typography.BodyLBold>
        <Typography.BodyM style={styles.quiet} numberOfLines={2}>
          {getProductTitle(item)}
        </Typography.BodyM>
      </View>
    </>
  );
};

type TotalProps = {readonly total: RefundTotals; readonly isApproved: boolean};

export const RefundTotal = ({total, isApproved}: TotalProps) => (
  <>
    <ContentRow
      isBold
      title={t(isApproved ? 'item.approved' : 'item.requested')}
      value={total.cashToRefund}
      {...(isApproved && {titleIcon: IconNames.lineCheck16})}
    />
    {total.promoToRefund ? <ContentRow title={t('item.promo')} value={total.promoToRefund} /> : null}
    {total.bonusesToRefund ? (
      <ContentRow title={t('item.bonuses')} value={total.bonusesToRefund} isMoney={false} />
    ) : null}
  </>
);

type ContentProps = TotalProps & {readonly order: string; readonly date: string};

export const RefundContent = ({order, date, total, isApproved}: ContentProps) => {
  const {styles} = useStyles(stylesheet);
  const facts = [
    {title: t('item.order'), value: order},
    {title: t('item.date'), value: date},
  ];
  return (
    <View style={styles.content}>
      {facts.map(({title, value}) => (
        <ContentRow
          key={title}
          title={title}
          value={value}
          isMoney={false}
          accessibilityLabel={`${title} ${value}`}
        />
      ))}
      <RefundTotal total={total} isApproved={isApproved} />
    </View>
  );
};

export const RefundDescription = ({state}: {readonly state: RefundStatus}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View
      style={[styles.description, state.code === RefundCode.NEED_RETURN && styles.gold]}
      testID={state.code === RefundCode.NEED_RETURN ? 'RefundGoldBox' : 'RefundBox'}
    >
      <Typography.BodyM>{state.description}</Typography.BodyM>
    </View>
  );
};

const getContentProps = (refund: Refund): ContentProps => ({
  order: getOrderNumber(refund),
  date: convertDate(refund.createdAt),
  total: refund.approvedTotals ?? refund.requestedTotals,
  isApproved: refund.approvedTotals !== undefined,
});

type ItemProps = {readonly data: Refund; readonly onPress?: (refund: Refund) => void};

export const RefundItem = memo(({data, onPress}: ItemProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {lineItemToRefund, state} = data;
  const header = <RefundHeader item={lineItemToRefund} title={state.name} code={state.code} />;
  return (
    <PageBlock style={styles.card} testID="Refund">
      {onPress ? (
        <PressArea
          accessibilityRole="button"
          onPress={() => onPress(data)}
          style={({pressed}) => [styles.header, pressed && styles.pressed]}
        >
          {header}
          <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
        </PressArea>
      ) : (
        <View style={styles.header}>{header}</View>
      )}
      <RefundContent {...getContentProps(data)} />
      <RefundDescription state={state} />
    </PageBlock>
  );
});

export const RefundSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock style={styles.card} testID="RefundSkeleton">
      <Skeleton padding={0}>
        <View style={styles.header}>
          <Rectangle width={PHOTO_SIZE} height={PHOTO_SIZE} radius={12} />
          <View style={styles.texts}>
            <Rectangle width="60%" height={20} radius={8} />
            <Rectangle width="80%" height={16} radius={8} />
          </View>
        </View>
        <Rectangle width="100%" height={76} radius={8} />
        <Rectangle width="100%" height={64} radius={16} />
      </Skeleton>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  card: {gap: paddings.x8},
  header: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1, gap: paddings.x1},
  quiet: {color: colors.text.textSecondary},
  content: {gap: paddings.x4},
  description: {
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  gold: {backgroundColor: colors.banner.bannersDefaultBannerGold},
  pressed: {opacity: 0.6},
}));
