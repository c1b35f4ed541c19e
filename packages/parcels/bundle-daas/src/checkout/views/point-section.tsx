import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Input, Typography} from '@lmco/dsgn-sstm/views';
import {getDeliveryTime, getPickupTime, t as tFlow} from '@lmco/smodule-daas-select-address';
import {makePhoneForDisplay} from '@lmco/smodule-user-info';
import {View} from 'react-native';
import type {DaasCheckout} from '../daas-checkout';
import {t as tStep} from '../texts';
import {AddressRow} from './address-row';
import {CheckoutSection} from './checkout-section';
import {DoorFields} from './door-fields';
import {PhoneField} from './phone-field';

const MAX_COMMENT_LENGTH = 250;

type Props = {readonly model: DaasCheckout; readonly step: 'from' | 'to'};

/** The steps "from" and "to": address and contact. */
export const PointSection = ({model, step}: Props) => {
  const {styles} = useStyles(stylesheet);
  const point = model.points[step];
  const {state: address} = useSignal(point.name);
  const {state: fields} = useSignal(point.fieldValues);
  const {state: slot} = useSignal(model.slotDetails.slot);
  const {
    state: {[step]: errors},
  } = useSignal(model.errors);
  const {pickupAt, deliveryAt} = slot ?? {};
  const time =
    step === 'from'
      ? pickupAt !== undefined && `${tFlow('checkout.take')} ${getPickupTime(pickupAt)}`
      : deliveryAt !== undefined && `${tFlow('checkout.delivery')} ${getDeliveryTime(deliveryAt)}`;
  const door = fields.sflat && tStep('sflat', {value: fields.sflat});
  const place = [address, door].filter(Boolean).join(', ');
  const summary = [place, fields.phone && makePhoneForDisplay(fields.phone)].filter(Boolean).join('\n');
  return (
    <CheckoutSection
      model={model}
      step={step}
      foldedSummary={<Typography.BodyM style={styles.quiet}>{summary}</Typography.BodyM>}
    >
      <AddressRow
        address={address}
        time={time || undefined}
        onPress={() => model.choosePoint(step)}
        testID={`ParcelAddress-${step}`}
      />
      <DoorFields
        values={fields}
        errors={errors}
        onChange={(field, value) => model.changeField(step, field, value)}
        testID={`ParcelDoor-${step}`}
      />
      <View style={styles.fields}>
        <PhoneField
          label={tStep('phone')}
          value={fields.phone}
          error={errors.phone}
          hint={step === 'to' ? tFlow('checkout.phoneDetails') : tStep('senderPhoneHint')}
          onChange={phone => model.changeField(step, 'phone', phone)}
          onContactsPress={() => model.askContacts(step)}
          testID={`ParcelPhone-${step}`}
        />
        <Input
          size="m"
          label={tFlow('checkout.comment')}
          value={fields.comment}
          multiline
          maxLength={MAX_COMMENT_LENGTH}
          onChangeText={text => model.changeField(step, 'comment', text)}
          prefixTestID={`ParcelComment-${step}`}
        />
      </View>
    </CheckoutSection>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  fields: {gap: paddings.x6, marginTop: paddings.x4},
  quiet: {color: colors.text.textTertiary},
}));
