import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ButtonDefault, Header, KeyboardAvoider} from '@lmco/dsgn-sstm/views';
import {formatBalance} from '@lmco/smodule-b2b-company-balance';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import {ScrollView, View} from 'react-native';
import {getAmountError, parseAmount} from '../amount';
import type {Flags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getTopUpBalanceScreenState} from '../selectors';
import {t} from '../texts';
import {AmountInput, CurrentBalance} from './parts';

export {t} from '../texts';

type Props = BoundScreenProps<ReturnType<typeof getTopUpBalanceScreenState>, Msg, {readonly flags: Flags}>;

/** The screen to enter the sum of the top-up. */
export const BalanceTopUp = ({state: {currentBalance}, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  const [text, setText] = useState('');
  const [amountError, setAmountError] = useState<ReturnType<typeof getAmountError>>(null);
  const change = (typed: string) => {
    setText(typed);
    setAmountError(null);
  };
  const submit = () => {
    const newError = getAmountError(text);
    setAmountError(newError);
    const amount = parseAmount(text);
    if (!newError && amount !== null) dispatch(msgs.SUBMIT_AMOUNT(amount));
  };
  const hint =
    currentBalance < 0
      ? t('balanceTopUp.amount.debt', {debt: formatBalance(-currentBalance)})
      : t('balanceTopUp.amount.hint');
  return (
    <KeyboardAvoider style={styles.screen}>
      <Header
        title={t('balanceTopUp.title')}
        subtitle={route.params.flags.companyName}
        useTopInset
        onBack={() => dispatch(msgs.TAP_GO_BACK())}
        prefixTestID="B2BTopUp"
      />
      <ScrollView contentContainerStyle={styles.content}>
        <CurrentBalance amount={currentBalance} />
        <AmountInput
          value={text}
          helper={amountError ? t(`balanceTopUp.amount.${amountError}`) : hint}
          isWrong={amountError !== null}
          onChange={change}
          onSubmit={submit}
        />
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t('balanceTopUp.requisites')}
          onPress={() => dispatch(msgs.TAP_LX_REQUISITES())}
          prefixTestID="B2BTopUpRequisites"
        />
      </ScrollView>
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={t('balanceTopUp.next')}
            onPress={submit}
            prefixTestID="B2BTopUpNext"
          />
        </View>
      </BottomBar>
    </KeyboardAvoider>
  );
};

export const BalanceTopUpScreen = connectToRoute(moduleDefinition, BalanceTopUp, getTopUpBalanceScreenState);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {flexGrow: 1, gap: paddings.x8, padding: paddings.x8},
  button: {flex: 1},
}));
