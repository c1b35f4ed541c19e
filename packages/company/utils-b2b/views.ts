export {BENEFIT_PRESETS} from './src/view/benefits/presets';
export {RegistrationBenefit} from './src/view/benefits/registration-benefit';
