import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  BottomSheet,
  LineControlButtonIcon,
  Rectangle,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {memo, useCallback, useEffect} from 'react';
import {View} from 'react-native';
import type {ORDER_RECEIPTS_MODAL} from '../ids';
import {orderInfo} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {SelectedReceipts} from '../selectors';
import {selectReceiptModalState} from '../selectors';
import type {Receipt} from '../server';
import {isReceiptPending} from '../server';
import {t} from '../texts';

export {t} from '../texts';

const DISABLED_OPACITY = 0.48;

type ItemProps = {readonly receipt: Receipt; readonly onPress: (receipt: Receipt) => void};

/** A receipt. It can't be opened until it is ready. */
export const ReceiptItem = memo(({receipt, onPress}: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  const isPending = isReceiptPending(receipt);
  return (
    <View style={isPending && styles.pending} aria-disabled={isPending}>
      <LineControlButtonIcon
        size="m"
        icon={IconNames.documentsFile24}
        title={{text: receipt.name, style: 'semibold'}}
        description={receipt.stateDescription}
        actionIcon={IconNames.chevronsChevronRight16}
        actionStyle="secondary"
        actionSize="s"
        disabled={isPending}
        onPress={isPending ? undefined : () => onPress(receipt)}
        prefixTestID="OrderReceipt"
      />
    </View>
  );
});

type Props = {
  readonly state: SelectedReceipts;
  readonly dispatch: (msg: Msg) => void;
  readonly onClose: () => void;
};

const Receipts = ({state: {receipts, isFailed}, dispatch, onClose}: Props) => {
  const {styles} = useStyles(stylesheet);
  const open = useCallback((receipt: Receipt) => dispatch(msgs.openReceipt(receipt)), [dispatch]);
  return (
    <BottomSheet
      isVisible
      title={receipts?.title ?? t('receipts')}
      hasCloseButton
      onCloseCallback={onClose}
      testID="OrderReceiptsSheet"
    >
      <View style={styles.list}>
        {receipts?.detail ? (
          <Typography.BodyM style={styles.detail}>{receipts.detail}</Typography.BodyM>
        ) : null}
        {receipts?.items?.map(receipt => (
          <ReceiptItem key={receipt.name} receipt={receipt} onPress={open} />
        ))}
        {receipts ? null : isFailed ? (
          <BlockNotice onPress={() => dispatch(msgs.reloadReceipts())} testID="OrderReceiptsFailure" />
        ) : (
          <Skeleton padding={0}>
            <Rectangle width="100%" height={44} borderRadius={8} />
          </Skeleton>
        )}
      </View>
    </BottomSheet>
  );
};

export const ReceiptModalConnected = connect(moduleDefinition, Receipts, selectReceiptModalState);

const keepInstance = () => {};

/** Only reads the state of the order screen, so closing the receipts must not dispose its instance. */
export const ReceiptModal = ({route, navigation}: ScreenProps<ScreenParams<typeof ORDER_RECEIPTS_MODAL>>) => {
  const {instanceID} = route.params;
  const close = useCallback(() => navigation.goBack(), [navigation]);
  const isOrderScreenClosed = orderInfo.find(instanceID) === undefined;
  useEffect(() => {
    // The "forward" button of the browser can reopen the receipts without the order screen.
    if (isOrderScreenClosed) close();
  }, [isOrderScreenClosed, close]);
  return (
    <ReceiptModalConnected instanceID={instanceID} addOnDisposeCallback={keepInstance} onClose={close} />
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  list: {gap: paddings.x8, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  detail: {color: colors.text.textSecondary},
  pending: {opacity: DISABLED_OPACITY, pointerEvents: 'none'},
}));
