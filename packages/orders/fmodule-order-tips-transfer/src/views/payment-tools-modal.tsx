import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, ModalContainer, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {PaymentToolsList} from '@lmco/fmodule-new-sorted-payment-tools/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {PaymentTool} from '@lmco/smodule-payments';
import {isDisabled} from '@lmco/smodule-payments';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {SelectedState} from '../selector';
import {isOwnCard, selectHumaneTorvenTipsTransferState} from '../selector';
import {t} from '../texts';

const ToolsModal = ({state, dispatch}: Pick<BoundScreenProps<SelectedState, Msg>, 'state' | 'dispatch'>) => {
  const {styles} = useStyles(stylesheet);
  const {paymentTools = [], paymentTool} = state;
  const close = () => dispatch(msgs.backPressed());
  const choose = (tool: PaymentTool) => {
    if (isDisabled(tool)) return;
    dispatch(msgs.setPaymentTool(tool));
    close();
  };
  return (
    <ModalContainer
      isRoundedTopAndroid
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('paymentTool'),
        hasCloseButton: true,
        onClosePress: close,
      }}
      onOverlayPress={close}
      prefixTestID="TipsPaymentTools"
    >
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        <PaymentToolsList
          data={paymentTools.filter(isOwnCard)}
          selectedTool={paymentTool}
          onSelect={choose}
        />
        <PressArea
          onPress={() => dispatch(msgs.addCardPressed())}
          style={({pressed}) => [styles.add, pressed && styles.pressed]}
        >
          <View style={styles.icon}>
            <Icon name={IconNames.linePlus24} />
          </View>
          <Typography.BodyMBold>{t('addNewCard')}</Typography.BodyMBold>
        </PressArea>
      </ScrollView>
    </ModalContainer>
  );
};

/** Chooses the card that pays the tips. */
export const HumaneTorvenToolsModal = connectToRoute(
  moduleDefinition,
  ToolsModal,
  selectHumaneTorvenTipsTransferState,
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  list: {flexGrow: 0, flexShrink: 1},
  content: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  add: {...components.rowAI, minHeight: 60, gap: paddings.x6},
  icon: {width: 32, alignItems: 'center'},
  pressed: {opacity: 0.6},
}));
