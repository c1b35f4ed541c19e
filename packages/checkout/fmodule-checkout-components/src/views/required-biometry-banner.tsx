import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

/** The bank wants to see the customer's face before it pays. */
export const RequiredBiometryBanner = memo(({onPress}: {readonly onPress: () => void}) => {
  const {text} = useStyles().theme.colors;
  return (
    <BannerNotification
      type="error"
      verticalAlign="center"
      description={{text: t('biometry.requiredBiometry'), style: 'semibold'}}
      icon={{name: IconNames.notificationRoundWarning24, color: text.textNegative}}
      rightIcon={{name: IconNames.chevronsChevronRight16, color: text.textPrimary}}
      onPress={onPress}
    />
  );
});
