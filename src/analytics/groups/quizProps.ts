import { telemetry } from '../telemetry';

export interface TrackedQuiz {
  _id?: string;
  title?: string;
  tags?: string[];
}

export const quizProps = (quiz?: TrackedQuiz | null) =>
  quiz
    ? {
        'Quiz Id': quiz._id,
        'Quiz Title': quiz.title,
        'Rich Why': quiz.title,
        'Rich Why Type': quiz.tags?.length ? `${quiz.tags[0]} Quiz` : 'Quiz',
        'Card Type': 'Quiz Percent',
        'Quiz Today Test': telemetry.getDisplayQuizVariant(),
      }
    : { 'Quiz Id': quiz };
