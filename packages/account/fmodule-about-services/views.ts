export {ModalAboutServicesView} from './src/views/modal-about-service';
