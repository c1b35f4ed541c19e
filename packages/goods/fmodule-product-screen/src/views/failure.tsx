import {IllustrationsNames} from '@lmco/dsgn-sstm';
import {ZeroScreen} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type Props = {
  /** The shop doesn't sell it any more: trying again is of no use. */
  readonly isGone: boolean;
  readonly isDish?: boolean;
  readonly onPress: () => void;
};

/** In place of a product of which nothing is known. */
export const Failure = ({isGone, isDish = false, onPress}: Props) => {
  const reason = !isGone ? 'failed' : isDish ? 'dishGone' : 'gone';
  return (
    <ZeroScreen
      illustration={
        isGone
          ? IllustrationsNames.IllustrationRedesignZeroScreenNotFound
          : IllustrationsNames.IllustrationRedesignZeroScreen404
      }
      title={t(`${reason}.title`)}
      subtitle={t(`${reason}.text`)}
      primaryButton={{title: t(`${reason}.button`), onPress}}
    />
  );
};
