import {useDispatch} from '@lmco/core-runtime/views';
import {memo} from 'react';
import {MenuItem, SheetMenu} from '../../shared/views/sheet-menu';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {PublicState} from '../state';
import {t} from '../texts';

type Props = Pick<PublicState, 'dishTypes' | 'dishes' | 'openedMenuIndex' | 'canDelete'> & {
  readonly dispatch: (message: Msg) => void;
};

/** Menu of a position in the combo. */
export const Menu = memo(({dishTypes, dishes, openedMenuIndex, canDelete, dispatch}: Props) => {
  const handle = useDispatch(dispatch);
  const own = dishes[openedMenuIndex]?.dishType;
  return (
    <SheetMenu
      title={t('menu.title')}
      isOpen={openedMenuIndex !== -1}
      onClose={handle(msgs.closeMenu())}
      testID="ComboPositionMenu"
    >
      {dishTypes
        .filter(({id}) => id !== own)
        .map(dishType => (
          <MenuItem
            key={dishType.id}
            title={t('menu.changeTo', {dishName: dishType.name})}
            onPress={() => dispatch(msgs.changeDishType({dishType}))}
          />
        ))}
      {canDelete ? <MenuItem title={t('menu.delete')} onPress={handle(msgs.deleteDish())} /> : null}
    </SheetMenu>
  );
});
