import {SmallLayout as Layout} from '@lmco/dsgn-sstm/views';
import {type ComponentProps, memo} from 'react';
import {HORIZONTAL_PRODUCT_CARD_HEIGHT} from '../measures';

/** The product across the list with its counter below, for the narrowest screens. */
export const SmallLayout = memo((props: Omit<ComponentProps<typeof Layout>, 'height'>) => (
  <Layout {...props} height={HORIZONTAL_PRODUCT_CARD_HEIGHT} />
));
