import {DefaultLayout as Layout} from '@lmco/dsgn-sstm/views';
import {type ComponentProps, memo} from 'react';
import {HORIZONTAL_PRODUCT_CARD_HEIGHT} from '../measures';

/** A product as a full-width row, with the height that lists expect. */
export const DefaultLayout = memo((props: Omit<ComponentProps<typeof Layout>, 'height'>) => (
  <Layout {...props} height={HORIZONTAL_PRODUCT_CARD_HEIGHT} />
));
