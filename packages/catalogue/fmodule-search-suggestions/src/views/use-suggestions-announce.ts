import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {t} from '../texts';

/** Announces how many completions are listed, after a pause in typing. Pass `undefined` while they load. */
export const useSuggestionsAnnounce = (count: number | undefined): void =>
  useResultAnnounce(
    count === undefined ? undefined : count > 0 ? t('accessibility.found', {count}) : t('nothing.title'),
  );
