import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {useTimoutTimer} from '@lmco/utils-views/views';
import {t} from '../texts';

type Props = {
  readonly startTimeInMillis: number;
  /** Seconds until another code can be requested. */
  readonly timeout: number;
  readonly onPress: () => void;
};

export const RemoveProfileConfirmationButton = ({startTimeInMillis, timeout, onPress}: Props) => {
  const time = useTimoutTimer(startTimeInMillis, timeout);
  const text = time > 0 ? t('confirmationScreen.resendInfo', {time}) : t('confirmationScreen.sendAgain');
  return (
    <ButtonDefault
      buttonStyle="secondary"
      size="l"
      title={{text, style: 'semibold'}}
      isDisabled={time > 0}
      onPress={onPress}
      prefixTestID="Resend"
    />
  );
};
