import {ArrowBanner} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

/** Customers who have seen all restaurants can suggest one that is missing. */
export const ReferralBanner = memo(({onPress}: {readonly onPress: () => void}) => (
  <ArrowBanner
    role="link"
    title={t('referral.title')}
    description={t('referral.description')}
    onPress={onPress}
    style={place}
    testID="RestaurantsReferralBanner"
  />
));

const place = {marginTop: 8};
