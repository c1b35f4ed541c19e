export {SearchScreen} from '@lmco/fmodule-search/views';
export {t} from '../texts';
