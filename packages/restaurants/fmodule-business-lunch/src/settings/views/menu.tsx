import {useDispatch} from '@lmco/core-runtime/views';
import {memo} from 'react';
import {MenuItem, SheetMenu} from '../../shared/views/sheet-menu';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {PublicState} from '../state';
import {t} from '../texts';

type Props = Pick<PublicState, 'openedMenuIndex' | 'canDelete'> & {
  readonly dispatch: (message: Msg) => void;
};

/** Menu of one of the combos. */
export const Menu = memo(({openedMenuIndex, canDelete, dispatch}: Props) => {
  const handle = useDispatch(dispatch);
  return (
    <SheetMenu
      title={t('menu.title')}
      isOpen={openedMenuIndex !== -1}
      onClose={handle(msgs.closeMenu())}
      testID="ComboMenu"
    >
      <MenuItem title={t('menu.change')} onPress={() => dispatch(msgs.change(openedMenuIndex))} />
      <MenuItem title={t('menu.random')} onPress={() => dispatch(msgs.refreshOne(openedMenuIndex))} />
      <MenuItem title={t('menu.duplicate')} onPress={handle(msgs.duplicate())} />
      {canDelete ? <MenuItem title={t('menu.delete')} onPress={handle(msgs.delete())} /> : null}
    </SheetMenu>
  );
});
