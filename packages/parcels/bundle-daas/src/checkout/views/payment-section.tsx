import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, Input, Typography} from '@lmco/dsgn-sstm/views';
import {PaymentEntitiesCarousel} from '@lmco/fmodule-new-sorted-payment-tools/views';
import {View} from 'react-native';
import type {DaasCheckout} from '../daas-checkout';
import {t as tStep} from '../texts';
import {CheckoutSection} from './checkout-section';

const PADDING = 16;

/** The step "payment": the payment tool and the email for the receipt. */
export const PaymentSection = ({model}: {readonly model: DaasCheckout}) => {
  const {styles} = useStyles(stylesheet);
  const {tools, selectedToolId, hasFailed, email, setSelectedTool, load} = model.paymentDetails;
  const {state: known} = useSignal(tools);
  const {state: selected} = useSignal(selectedToolId);
  const {state: isBroken} = useSignal(hasFailed);
  const {state: address} = useSignal(email);
  const {state: errors} = useSignal(model.errors);
  const {state: isGuest} = useSignal(model.isGuest);
  const renderTools = () => {
    if (isGuest) return <Typography.BodyM style={styles.quiet}>{tStep('signInHint')}</Typography.BodyM>;
    if (isBroken)
      return <BlockNotice text={tStep('toolsFailed')} onPress={() => load()} testID="ParcelToolsFailed" />;
    return (
      <View style={styles.carousel}>
        <PaymentEntitiesCarousel
          data={known ?? undefined}
          isLoading={known === null}
          selectedId={selected}
          onSelect={setSelectedTool}
          paddingHorizontal={PADDING}
          testID="ParcelPayment"
        />
      </View>
    );
  };
  return (
    <CheckoutSection model={model} step="payment">
      {renderTools()}
      <Input
        size="m"
        label={tStep('email')}
        value={address}
        error={errors.email !== undefined}
        helper={errors.email}
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
        autoCorrect={false}
        onChangeText={model.changeEmail}
        prefixTestID="ParcelEmail"
      />
    </CheckoutSection>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  carousel: {marginHorizontal: -PADDING, marginBottom: paddings.x2},
  quiet: {color: colors.text.textTertiary},
}));
