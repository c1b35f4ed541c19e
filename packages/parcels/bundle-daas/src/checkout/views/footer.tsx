import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, Typography, useDoublePressGuard, usePressWithAgreedSum} from '@lmco/dsgn-sstm/views';
import {t as tFlow} from '@lmco/smodule-daas-select-address';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';
import {View} from 'react-native';
import {DaasPath} from '../../path/daas-path';
import {SubmitPathButton} from '../../path/views/submit-path-button';
import type {DaasCheckout} from '../daas-checkout';
import {t as tStep} from '../texts';

/** The price and the button for the next step. */
export const Footer = ({model}: {readonly model: DaasCheckout}) => {
  const {styles} = useStyles(stylesheet);
  const {state: price} = useSignal(model.price);
  const {state: step} = useSignal(model.activeStep);
  const {state: isCalling} = useSignal(model.isCalling);
  const {state: isGuest} = useSignal(model.isGuest);
  const {state: tools} = useSignal(model.paymentDetails.tools);
  const {state: hasNoTools} = useSignal(model.paymentDetails.hasFailed);
  const isLast = step === 'payment';
  const areToolsLoading = !isGuest && tools === null && !hasNoTools;
  // The last step has just opened, or its cards have just loaded. A double press must not call the courier.
  const isJustOpened = useDoublePressGuard(!isLast || areToolsLoading) && isLast;
  const callButtonProps = usePressWithAgreedSum({
    shown: price,
    onPress: model.continueCheckout,
    isSending: isCalling,
    // Only the last step calls the courier. Before it, the price changes with the customer's own choices.
    isOwnChange: !isLast,
  });
  const title = isLast ? (isGuest ? tStep('signIn') : tFlow('checkout.callTorven')) : tStep('next');
  return (
    <BottomBar testID="ParcelFooter">
      {price === undefined ? null : (
        <Typography.H4Bold testID="ParcelSum">{formatRoublesWithKopecks(price)}</Typography.H4Bold>
      )}
      <View style={styles.button}>
        <SubmitPathButton
          path={DaasPath.shared}
          // Only the order itself needs the latest price.
          enableStateValidation={isLast}
          title={{text: title, style: 'semibold'}}
          {...callButtonProps}
          isLoading={callButtonProps.isLoading || isJustOpened}
          prefixTestID="ParcelGoOn"
        />
      </View>
    </BottomBar>
  );
};

const stylesheet = createStyleSheet(() => ({button: {flex: 1}}));
