import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

/** Some goods are only delivered to customers whose face the state portal has verified. */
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
