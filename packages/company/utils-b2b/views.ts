export {BENEFIT_PRESETS, findBenefitPreset} from './src/view/benefits/presets';
export {RegistrationBenefit} from './src/view/benefits/registration-benefit';
export {ScreenPlaceholder} from './src/view/screen-placeholder';
