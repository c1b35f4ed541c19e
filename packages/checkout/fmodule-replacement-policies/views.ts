export {HeaderText} from './src/views/header-text';
export {ReplacementButton} from './src/views/replacement-button';
export {ReplacementPoliciesSkeleton} from './src/views/replacement-policies-skeleton';
export {ReplacementPolicyLine} from './src/views/replacement-policy-line';
