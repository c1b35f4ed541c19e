import {IllustrationsNames} from '@lmco/dsgn-sstm';
import {ZeroScreen} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type Props = {
  /** The product isn't sold any more, so a retry would be useless. */
  readonly isNoLongerSold: boolean;
  readonly isDish?: boolean;
  readonly onPress: () => void;
};

/** Shown instead of a product about which nothing is known. */
export const Failure = ({isNoLongerSold, isDish = false, onPress}: Props) => {
  const reason = !isNoLongerSold ? 'failed' : isDish ? 'dishGone' : 'gone';
  return (
    <ZeroScreen
      illustration={
        isNoLongerSold
          ? IllustrationsNames.IllustrationRedesignZeroScreenNotFound
          : IllustrationsNames.IllustrationRedesignZeroScreen404
      }
      title={t(`${reason}.title`)}
      subtitle={t(`${reason}.text`)}
      primaryButton={{title: t(`${reason}.button`), onPress}}
    />
  );
};
