import {IconNames} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {t} from './texts';

/** Opens the sort orders on screens without a filter bar. */
export const SortButton = ({onPress}: {readonly onPress: () => void}) => (
  <ButtonRound
    size="m"
    style="secondary"
    icon={IconNames.catalogSorting16}
    onPress={onPress}
    accessibilityLabel={t('modalTitle')}
  />
);
