import {useSignal} from '@lmco/core-runtime/views';
import {isPointsEqual} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Section} from '@lmco/dsgn-sstm/views';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {DAAS_V2_CHECKOUT, daas, makeDaasClosedMsg} from '@lmco/smodule-daas-select-address';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {useCallback} from 'react';
import {View} from 'react-native';
import {PointService} from '../../points/point-service';
import {AddressBadge} from '../../route/address-badge';
import {t} from '../../texts';
import {CheckoutDraft} from '../draft';
import type {DraftItem} from '../draft-record';
import {pointDisplayText, pointSnapshot} from '../draft-record';
import {t as tStep} from '../texts';

type CardProps = {readonly item: DraftItem; readonly source: string};

/** The route of an unfinished order. A press continues the order. */
export const DraftItemCard = ({item, source}: CardProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {from, to} = item;
  const names = {from: pointDisplayText.short(from), to: pointDisplayText.short(to)};
  const continueOrder = useCallback(() => {
    const points = PointService.shared;
    // If a repeated claim is still loading, its late response must not replace these points.
    daas.dispatch(makeDaasClosedMsg());
    pointSnapshot.restore(points.from, from);
    pointSnapshot.restore(points.to, to);
    CheckoutDraft.shared.processFx([
      publicAnalyticsApi.trackEvent({eventName: 'Daas Checkout Draft Clicked', eventData: {source}}),
      makeNavigateEffect({name: DAAS_V2_CHECKOUT, params: {analytics: {source}}}),
    ]);
  }, [from, to, source]);
  return (
    <PressArea
      onPress={continueOrder}
      accessibilityLabel={tStep('goOn', names)}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
      testID="ParcelDraft"
    >
      <View style={styles.route}>
        <AddressBadge {...names} />
      </View>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};

/** Offers to continue the unfinished order, unless the customer has already chosen its route. */
export const DraftItemSection = ({source}: {readonly source: string}) => {
  const {state: item} = useSignal(CheckoutDraft.shared.item);
  const {state: from} = useSignal(PointService.shared.from.coords);
  const {state: to} = useSignal(PointService.shared.to.coords);
  if (!item?.from.point || !item.to.point) return null;
  if (from && to && isPointsEqual(from, item.from.point) && isPointsEqual(to, item.to.point)) return null;
  return (
    <Section title={t('checkoutDraft.sectionTitle')}>
      <DraftItemCard item={item} source={source} />
    </Section>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  card: {...components.rowAI, gap: paddings.x4, minHeight: 44},
  pressed: {opacity: 0.6},
  route: {flex: 1},
}));
