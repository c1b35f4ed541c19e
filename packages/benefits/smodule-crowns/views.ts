export {AnimatedCrown} from './src/views/animated-crown';
export {CrownProfileBtn} from './src/views/crown-profile-btn';
export {CrownsBanner} from './src/views/crowns-banner';
export {useCrownsModule, useCrownsStatusModule} from './src/views/use-crowns';
