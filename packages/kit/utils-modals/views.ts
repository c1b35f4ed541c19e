export {
  FadeOutAnimation,
  FloatCloseButton,
  ModalCardContent,
  ModalCloseBtn,
  ModalCornerHeader as ModalHeader,
  OlderModalContainer as ModalContainer,
} from '@lmco/dsgn-sstm/views';
export {BaseInfoModal, Skeleton} from './src/views/base-info-modal';
export {HeaderModal} from './src/views/headers';
export {useShower} from './src/views/use-shower';
