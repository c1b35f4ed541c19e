import {BottomSheet} from '@lmco/dsgn-sstm/views';
import type {PaymentTool} from '@lmco/smodule-payments';
import {useCallback} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {PaymentToolsList} from './payment-tools-list';

type PaymentsSheetProps = {
  readonly isVisible: boolean;
  readonly tools: readonly PaymentTool[];
  readonly selectedId: string | null;
  readonly onSelect: (id: string) => void;
  readonly onClose: () => void;
};

/** All payment tools, with their full names. A press selects one and closes the bottom sheet. */
export const PaymentsSheet = ({isVisible, tools, selectedId, onSelect, onClose}: PaymentsSheetProps) => {
  const select = useCallback(
    ({id}: PaymentTool) => {
      onClose();
      onSelect(id);
    },
    [onClose, onSelect],
  );
  return (
    <BottomSheet
      isVisible={isVisible}
      title={t('buttonLabel')}
      hasCloseButton
      onCloseCallback={onClose}
      testID="PaymentTools"
    >
      <View style={{paddingHorizontal: 16, paddingBottom: 16}}>
        <PaymentToolsList
          data={tools}
          selectedTool={tools.find(({id}) => id === selectedId)}
          onSelect={select}
          testID="PaymentToolsList"
        />
      </View>
    </BottomSheet>
  );
};
