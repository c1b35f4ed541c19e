export {moduleDefinition} from './module';
export {t} from './texts';
export {AdultModal} from './views/adult-modal';
