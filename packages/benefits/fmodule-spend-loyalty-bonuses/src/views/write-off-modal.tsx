import type {BoundProps} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  BannerNotification,
  BlockNotice,
  BonusSum,
  ButtonDefault,
  Loader,
  LockWhileSaving,
  ModalContainer,
  Slider,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {DeliveryForVaraZizirWriteOffBanner} from '@lmco/smodule-delivery-for-bonuses/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import {View} from 'react-native';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {getMaxAmount} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type Props = BoundProps<State, Msg>;

const AmountSlider = ({state: {type, data}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {currentBalance, limits, bonusesToSpend, appliedBonuses, incidentTexts} = data;
  const most = getMaxAmount(data);
  // Without a choice this is the maximum, even if the maximum increases later.
  const [chosen = most, choose] = useState(appliedBonuses || undefined);
  const amount = Math.min(Math.max(chosen, 1), most);
  const isApplying = type === 'APPLYING';
  // Whether the button that removes the bonuses was pressed, and not the one that applies them.
  const isTakingOff = isApplying && bonusesToSpend === 0;
  if (currentBalance === null) return <BlockNotice text={t('olvaLoyaltyModal.errorTitle')} />;
  if (most === 0)
    return (
      <BannerNotification
        title={t('olvaLoyaltyModal.notEnoughBonusesTitle')}
        description={t('olvaLoyaltyModal.notEnoughBonusesText', {bonusesLeft: currentBalance})}
      />
    );
  return (
    <>
      <View style={styles.amount} testID="BonusesToSpend">
        <BonusSum value={amount} size="xl" />
        <Typography.BodyM style={styles.balance}>
          {t('olvaLoyaltyModal.balance', {balance: currentBalance, amount: most})}
        </Typography.BodyM>
      </View>
      {most > 1 ? (
        <View style={styles.slider}>
          <LockWhileSaving isSaving={isApplying}>
            <Slider
              minLimit={1}
              maxLimit={most}
              step={1}
              leftValue={amount}
              onSliderTouchEnd={choose}
              accessibilityLabel={t('olvaLoyaltyModal.slider')}
            />
          </LockWhileSaving>
        </View>
      ) : null}
      {incidentTexts?.tooltip ? <BannerNotification description={incidentTexts.tooltip} /> : null}
      <DeliveryForVaraZizirWriteOffBanner maxSpendPercent={limits?.maxSpendPercent} />
      <View style={styles.buttons}>
        <ButtonDefault
          size="xl"
          title={t('olvaLoyaltyModal.spend', {amount})}
          isLoading={isApplying && !isTakingOff}
          isDisabled={isApplying}
          onPress={() => dispatch(msgs.amountSelected(amount))}
          prefixTestID="SpendBonuses"
        />
        {appliedBonuses || isTakingOff ? (
          <ButtonDefault
            size="xl"
            buttonStyle="secondary"
            title={t('olvaLoyaltyModal.takeOff')}
            isLoading={isTakingOff}
            isDisabled={isApplying}
            onPress={() => dispatch(msgs.amountSelected(0))}
            prefixTestID="TakeOffBonuses"
          />
        ) : null}
      </View>
    </>
  );
};

const Content = (props: Props) => {
  const {state, dispatch} = props;
  switch (state.type) {
    case 'READY_TO_APPLY':
    case 'APPLYING':
      return <AmountSlider {...props} />;
    case 'LOADING':
      return <Loader />;
    default:
      return (
        <BlockNotice
          text={state.data.refusalText || t('olvaLoyaltyModal.errorTitle')}
          onPress={state.type === 'ERROR' ? () => dispatch(msgs.refreshPressed()) : undefined}
        />
      );
  }
};

const SpendBonuses = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('olvaLoyaltyModal.title'));
  const close = () => dispatch(msgs.closePressed());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID="BonusesModal"
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('olvaLoyaltyModal.title'),
        hasCloseButton: true,
        onClosePress: close,
      }}
    >
      <View style={styles.content}>
        <Content state={state} dispatch={dispatch} />
      </View>
    </ModalContainer>
  );
};

/** The bottom sheet in which the customer chooses the number of bonuses. It uses the checkout's instance. */
export const OlvaLoyaltyWriteOffModal = connectToRoute(moduleDefinition, SpendBonuses);

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  content: {gap: paddings.x8, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  amount: {...components.aic, gap: paddings.x4},
  balance: {color: colors.text.textSecondary, textAlign: 'center'},
  // The slider's thumb extends beyond both ends.
  slider: {paddingHorizontal: paddings.x6},
  buttons: {gap: paddings.x4},
}));
