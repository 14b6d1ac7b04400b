export const HEADLINE = "Don't miss these great recommendations!";
export const DESCRIPTION = "Stay on top of what's new and receive personalized recommendations.";
