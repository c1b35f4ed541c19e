export type {Variables} from './src/client';
export {translate, translationClient} from './src/client';
export type {Resources, Texts} from './src/resources';
export {addResource, resources} from './src/resources';
export type {TranslationView, Translator} from './src/translation';
export {generateTranslation} from './src/translation';
