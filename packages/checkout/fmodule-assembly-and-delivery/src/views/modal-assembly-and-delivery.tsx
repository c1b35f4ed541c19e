import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {SomethingWentWrongWrapper, TotalRow} from '@lmco/fmodule-checkout-components/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import type {AssemblyAndDeliveryFlags} from '../ids';
import {MODAL_ASSEMBLY_AND_DELIVERY} from '../ids';
import type {Msg} from '../messages';
import {closeModalMsg, makeReloadPressedMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {Rate} from '../server';
import {AssemblyRateType} from '../server';
import type {State} from '../state';
import {hasPrice, isAssemblyRate} from '../state';
import {t} from '../texts';
import {DeliveryRateList} from './delivery-rate-list';

export {t} from '../texts';

/** Names the services that are charged. */
const getTitle = (rates: readonly Rate[], isPacked: boolean): string => {
  const priced = rates.filter(hasPrice);
  // The service charge also pays for the work in the store.
  const isPaidWork = (rate: Rate) => isAssemblyRate(rate) || rate.type === AssemblyRateType.SERVICE_CHARGE;
  if (!priced.some(isPaidWork)) return t('separatedTitle');
  if (!isPacked) return t('title');
  return t(priced.every(isPaidWork) ? 'separatedTitle2' : 'title2');
};

const RatesSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={20} borderRadius={8} />
        <Rectangle width="100%" height={20} borderRadius={8} />
        <Rectangle width="100%" height={24} borderRadius={8} />
      </Skeleton>
    </View>
  );
};

type Props = BoundScreenProps<State, Msg, {readonly flags: AssemblyAndDeliveryFlags}>;

/** Explains the costs besides the goods. */
const AssemblyAndDelivery = ({state, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  const close = () => dispatch(closeModalMsg);
  const rates = state.type === 'Ready' ? state.rates : [];
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={MODAL_ASSEMBLY_AND_DELIVERY}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: getTitle(rates, route.params.flags.isPacked),
        hasCloseButton: true,
        onClosePress: close,
      }}
    >
      <View style={styles.body}>
        <SomethingWentWrongWrapper
          isError={state.type === 'Error'}
          onRefresh={() => dispatch(makeReloadPressedMsg())}
          testID={MODAL_ASSEMBLY_AND_DELIVERY}
        >
          {state.type === 'Ready' ? (
            <>
              <DeliveryRateList rateList={rates} testID={MODAL_ASSEMBLY_AND_DELIVERY} />
              <View style={styles.total}>
                <TotalRow value={state.total} testID="ServiceRateTotal" />
              </View>
            </>
          ) : (
            <RatesSkeleton />
          )}
        </SomethingWentWrongWrapper>
      </View>
    </ModalContainer>
  );
};

export const ModalAssemblyAndDelivery = connectToRoute(moduleDefinition, AssemblyAndDelivery);

const stylesheet = createStyleSheet(({paddings}) => ({
  body: {flexShrink: 1, paddingBottom: paddings.x8},
  total: {paddingTop: paddings.x8, paddingHorizontal: paddings.x8},
  skeleton: {gap: paddings.x6, paddingTop: paddings.x2, paddingHorizontal: paddings.x8},
}));
