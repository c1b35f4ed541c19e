export {SnippetProductListSmart} from './src/views/snippet-product-list';
