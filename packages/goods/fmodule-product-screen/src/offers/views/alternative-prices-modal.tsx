import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {bindUnits} from '@lmco/smodule-products';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../../screen/messages';
import {msgs} from '../../screen/messages';
import type {State} from '../../screen/state';
import {StateType} from '../../screen/state';
import {t} from '../../texts';
import {ALTERNATIVE_PRICES_MODAL} from '../ids';
import {AlternativeItem} from './alternative-item';
import {AlternativeItemsSkeleton} from './alternative-items-skeleton';

export {t} from '../../texts';

/**
 * All stores that sell the product. The state belongs to the product screen below, which keeps running when
 * this closes.
 */
export const AlternativePricesModal = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<typeof ALTERNATIVE_PRICES_MODAL>>) => {
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnedModule<State | undefined, Msg>(route.params.instanceID);
  const data = state?.type === StateType.LOADED ? state.data : undefined;
  const close = () => navigation.goBack();
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={ALTERNATIVE_PRICES_MODAL}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('offers.title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        {data ? (
          <Typography.BodyM numberOfLines={2} style={styles.name}>
            {bindUnits(data.product.name)}
          </Typography.BodyM>
        ) : null}
        {data?.isAlternativePricesLoading ? (
          <View>
            <AlternativeItemsSkeleton />
          </View>
        ) : data && data.alternativePrices.length > 0 ? (
          data.alternativePrices.map(alternative => (
            <AlternativeItem key={alternative.product.id} alternative={alternative} dispatch={dispatch} />
          ))
        ) : (
          <BlockNotice text={t('offers.none')} onPress={() => dispatch(msgs.refreshAlternatives())} />
        )}
      </ScrollView>
    </ModalContainer>
  );
};
AlternativePricesModal.displayName = 'AlternativePricesModal';

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  scroll: {flexGrow: 0},
  content: {gap: paddings.x10, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  name: {color: colors.text.textSecondary},
}));
