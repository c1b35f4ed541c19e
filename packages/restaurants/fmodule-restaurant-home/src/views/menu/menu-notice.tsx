import {BlockNotice, PageBlock} from '@lmco/dsgn-sstm/views';
import type {ProductCatalogueScreenState} from '../../menu/selectors';
import {t} from '../texts';

type Props = {
  readonly state: Pick<ProductCatalogueScreenState, 'isCatalogueError' | 'list' | 'taxons'>;
  readonly onPress: () => void;
};

/** Dishes are here, or on their way. */
export const hasMenu = ({list, taxons}: Pick<Props['state'], 'list' | 'taxons'>): boolean =>
  taxons.length > 0 || list.some(({type}) => type === 'skeleton');

/** In place of dishes that didn't come, or that the kitchen has taken off its menu. The restaurant's head stays. */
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
