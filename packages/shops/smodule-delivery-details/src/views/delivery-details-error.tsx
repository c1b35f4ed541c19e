import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {ErrorCode} from '../shared';
import {t} from '../texts';
import type {DetailsSize} from './delivery-details';
import {DeliveryDetails} from './delivery-details';

type Props = {readonly size?: DetailsSize; readonly errorCode: ErrorCode};

/** Explains why a store doesn't deliver. */
export const DeliveryDetailsError = memo(({size = 'normal', errorCode}: Props) => {
  const isMinor = errorCode.type === 'loadFail' && size === 'normal';
  const {styles} = useStyles(stylesheet, {isMinor});
  if (errorCode.type === 'weight_overlimit') {
    const {message} = errorCode;
    return (
      <DeliveryDetails
        size={size}
        iconType="criticalOverweight"
        title={message}
        accessibilityLabel={message}
      />
    );
  }
  const Text = size === 'normal' ? Typography.BodyMBold : Typography.BodySBold;
  return (
    <Text style={styles.text}>
      {t(`errorCodes.${errorCode.type}`, {defaultValue: t('errorCodes.loadFail')})}
    </Text>
  );
});

const stylesheet = createStyleSheet(({colors: {text}}) => ({
  text: {variants: {isMinor: {true: {color: text.textPrimary}, false: {color: text.textNegative}}}},
}));
