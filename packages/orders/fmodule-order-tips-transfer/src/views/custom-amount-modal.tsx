import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Input, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import {View} from 'react-native';
import {isAmountPossible} from '../amounts';
import {formatCustomTipsAmountInput, getInputCursorMaxSelection} from '../format';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {SelectedState} from '../selector';
import {selectHumaneTorvenTipsTransferState} from '../selector';
import {t} from '../texts';
import {parseTypedAmount, toAmount, toTypedText} from '../typed-amount';

const AmountModal = ({state, dispatch}: Pick<BoundScreenProps<SelectedState, Msg>, 'state' | 'dispatch'>) => {
  const {styles} = useStyles(stylesheet);
  const {partner, amount, isCustomAmount} = state;
  const [typed, setTyped] = useState(isCustomAmount ? toTypedText(amount) : '');
  const text = formatCustomTipsAmountInput(typed);
  const tips = partner?.tips;
  const sum = toAmount(typed);
  const isPossible = tips !== undefined && isAmountPossible(sum, tips);
  const isTooMuch = tips !== undefined && sum > tips.maxAmount;
  const close = () => dispatch(msgs.backPressed());
  const save = () => {
    if (!isPossible) return;
    dispatch(msgs.setTipsAmount(sum));
    close();
  };
  return (
    <ModalContainer
      isRoundedTopAndroid
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('customAmount'),
        hasCloseButton: true,
        onClosePress: close,
      }}
      onOverlayPress={close}
      prefixTestID="TipsCustomAmount"
    >
      <View style={styles.body}>
        <Input
          label={t('tips')}
          value={text}
          selection={getInputCursorMaxSelection(text)}
          onChangeText={changed => setTyped(parseTypedAmount(changed, text))}
          onSubmitEditing={save}
          keyboardType="decimal-pad"
          autoFocus
          error={isTooMuch}
          helper={tips?.hint ?? ''}
          prefixTestID="TipsAmount"
        />
        <ButtonDefault
          size="xl"
          title={{text: t('done'), style: 'semibold'}}
          isDisabled={!isPossible}
          onPress={save}
          prefixTestID="tips_amount_done"
        />
      </View>
    </ModalContainer>
  );
};

/** A sheet for an amount that isn't among the offered ones. */
export const CustomAmountModal = connectToRoute(
  moduleDefinition,
  AmountModal,
  selectHumaneTorvenTipsTransferState,
);

const stylesheet = createStyleSheet(({paddings}) => ({
  body: {gap: paddings.x8, padding: paddings.x8, paddingTop: paddings.x2},
}));
