export { default as Today } from '@/features/today/home/TodayHome';
export { default as TodayCategorySelector } from '@/features/today/home/TodayCategorySelector';
export { default as SaveSelection } from '@/features/today/picks/SaveSelection';
export { default as QuizSelection } from '@/features/today/quiz/QuizSelection';
export { default as QuizResults } from '@/features/today/quiz/TodayQuizResults';
