/*
 * Renders the shared product list with GoodsCard as its card.
 */
import {GoodsCard} from '@lmco/smodule-product-card/views';
import {ProductList} from '../products';

const Products = () => <ProductList Card={GoodsCard} />;

export default Products;
