export {useBackgroundJobCardImage} from './src/views/card-image';
export {JobServicesItem} from './src/views/job-services-item';
export {JobsGridView} from './src/views/jobs-grid';
export {JobsDefaultCard, MoreJobsCard} from './src/views/older-cards';
export {OnboardingContent} from './src/views/onboarding-content';
export {RedesignJobsDefaultCard, RedesignJobsGridSkeleton} from './src/views/redesign-cards';
