import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  ButtonDefault,
  LabeledValue,
  PageBlock,
  Rectangle,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useReloadOnReturn} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import {View} from 'react-native';
import {formatBalance} from '../format-balance';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getBalanceWidgetState, getCheckoutBalanceWidgetState} from '../selectors';
import type {StateType} from '../state';
import {t} from '../texts';
import {CHECKOUT_LINE_HEIGHT} from './measures';

type Dispatch = (message: Msg) => void;

const useBalanceView = (stateType: StateType, dispatch: Dispatch): void => {
  useEffect(() => {
    dispatch(msgs.incrementViewCount());
    return () => dispatch(msgs.decrementViewCount());
  }, [dispatch]);
  // Orders of colleagues change the balance too.
  useReloadOnReturn(() => dispatch(msgs.updateBalance({force: false})));
  const isReady = stateType === 'READY';
  useEffect(() => {
    if (isReady) dispatch(msgs.balanceShown());
  }, [dispatch, isReady]);
};

type ProfileProps = BoundProps<ReturnType<typeof getBalanceWidgetState>, Msg>;

const Content = ({state, dispatch}: ProfileProps) => {
  const {styles} = useStyles(stylesheet);
  const {stateType, balance, info} = state;
  if (stateType === 'ERROR')
    return (
      <BlockNotice
        text={t('failed')}
        onPress={() => dispatch(msgs.updateBalance({force: false}))}
        testID="B2BBalance_failed"
      />
    );
  if (stateType !== 'READY')
    return (
      <Skeleton padding={0}>
        <View style={styles.texts}>
          <Rectangle width="50%" height={32} borderRadius={8} />
          <Rectangle width="80%" height={20} borderRadius={8} />
          <Rectangle width="100%" height={48} borderRadius={24} />
        </View>
      </Skeleton>
    );
  return (
    <View style={styles.content}>
      <View style={styles.texts}>
        <Typography.H3Bold testID="B2BBalance_sum" style={balance < 0 ? styles.debt : undefined}>
          {formatBalance(balance)}
        </Typography.H3Bold>
        <Typography.BodyM style={styles.quiet}>{info}</Typography.BodyM>
      </View>
      <ButtonDefault
        size="l"
        buttonStyle="secondary"
        title={t('topUp')}
        onPress={() => dispatch(msgs.tapTopUpBalance())}
        prefixTestID="B2BBalance_topUp"
      />
    </View>
  );
};

const ProfileView = (props: ProfileProps) => {
  useBalanceView(props.state.stateType, props.dispatch);
  return (
    <PageBlock title={t('title')} testID="B2BBalance">
      <Content {...props} />
    </PageBlock>
  );
};

type CheckoutProps = BoundProps<ReturnType<typeof getCheckoutBalanceWidgetState>, Msg>;

const CheckoutView = ({state, dispatch}: CheckoutProps) => {
  const {styles} = useStyles(stylesheet);
  const {stateType, balance} = state;
  useBalanceView(stateType, dispatch);
  if (stateType === 'LOADING')
    return (
      <View style={styles.line}>
        <Skeleton padding={0}>
          <Rectangle width="60%" height={44} borderRadius={8} />
        </Skeleton>
      </View>
    );
  if (stateType === 'IDLE') return null;
  const isReady = stateType === 'READY';
  return (
    <View style={styles.line}>
      <LabeledValue
        icon={IconNames.paymentWallet24}
        label={isReady ? t('title') : t('failed')}
        value={isReady ? formatBalance(balance) : t('refresh')}
        onPress={() => dispatch(isReady ? msgs.tapTopUpBalance() : msgs.updateBalance({force: false}))}
        testID="B2BCheckoutBalance"
      />
    </View>
  );
};

export const BalanceWidget = connect(moduleDefinition, ProfileView, getBalanceWidgetState);
export const BalanceCheckoutWidget = connect(moduleDefinition, CheckoutView, getCheckoutBalanceWidgetState);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  content: {gap: paddings.x8},
  texts: {gap: paddings.x2},
  debt: {color: colors.text.textNegative},
  quiet: {color: colors.text.textSecondary},
  line: {minHeight: CHECKOUT_LINE_HEIGHT, paddingTop: paddings.x4},
}));
