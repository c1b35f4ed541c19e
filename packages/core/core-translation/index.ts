export type {Variables} from './src/client';
export {translate, translationClient} from './src/client';
export type {Texts} from './src/resources';
export {addResource, resources} from './src/resources';
export {generateTranslation} from './src/translation';
