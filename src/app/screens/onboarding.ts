export { default as GenreSelection } from '@/features/onboarding/genres/GenreSelection';
export { default as RecSelection } from '@/features/onboarding/picks/RecSelection';
export { default as CategorySelection, default as DemographicInfo } from '@/features/onboarding/SetUp';
