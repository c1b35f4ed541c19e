import {BlockNotice, PageBlock} from '@lmco/dsgn-sstm/views';
import type {ProductCatalogueScreenState} from '../../menu/selectors';
import {t} from '../texts';

type Props = {
  readonly state: Pick<ProductCatalogueScreenState, 'isCatalogueError' | 'list' | 'taxons'>;
  readonly onPress: () => void;
};

/** Whether dishes have loaded or are loading. */
export const hasMenu = ({list, taxons}: Pick<Props['state'], 'list' | 'taxons'>): boolean =>
  taxons.length > 0 || list.some(({type}) => type === 'skeleton');

/**
 * Shown if the dishes couldn't be loaded, or if the restaurant has removed all of them. The header of the
 * screen stays.
 */
export const MenuNotice = ({state, onPress}: Props) =>
  hasMenu(state) ? null : (
    <PageBlock>
      <BlockNotice
        text={t(state.isCatalogueError ? 'menuFailed' : 'menuEmpty')}
        onPress={onPress}
        testID="MenuNotice"
      />
    </PageBlock>
  );
