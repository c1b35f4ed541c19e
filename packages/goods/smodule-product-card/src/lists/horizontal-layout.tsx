import {DefaultLayout as Layout} from '@lmco/dsgn-sstm/views';
import {type ComponentProps, memo} from 'react';
import {HORIZONTAL_PRODUCT_CARD_HEIGHT} from '../measures';

/** A product across the list, as high as lists expect it. */
export const DefaultLayout = memo((props: Omit<ComponentProps<typeof Layout>, 'height'>) => (
  <Layout {...props} height={HORIZONTAL_PRODUCT_CARD_HEIGHT} />
));
