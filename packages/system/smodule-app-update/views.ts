export {FullScreenHardUpdate} from './src/views/full-screen-hard-update';
export {
  ImmediateUpdateIllustration,
  styleSheet,
} from './src/views/illustration/immediate-update-illustration';
export {Arrows, Background, Girl, Goods, Milk} from './src/views/illustration/layers';
export {SoftUpdateBanner} from './src/views/soft-update-banner';
