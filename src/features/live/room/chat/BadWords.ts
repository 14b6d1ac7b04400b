type Kind = 'sexual' | 'insult' | 'discriminatory' | 'inappropriate' | 'blasphemy';

/** What is not said in a live event, by what is wrong with it. Some words stand in two lines. */
const WORDS: Record<Kind, string> = {
  sexual: `anal ballsack blowjob blowjobs boner boobs boob bollock bollocks buttplug clit clitoris cock cocks cocksucker
    cocksuckers cum cumming cumshot cunnilingus cunt cunts dick dicks dildo dildos ejaculate ejaculation fellate
    fellatio felching fingerbang fuck fucked fucker fuckers fuckin fucking fucks gangbang handjob horny jerkoff jizz
    masturbate masturbating masturbation milf motherfucker motherfuckers motherfucking muff orgy porn porno
    pornography pube pubes pussies pussy queef rimjob schlong skank slut sluts slutty smegma spunk tit tits titties
    titty tosser twat wank wanker wankers wanking whore whores`,
  insult: `arse arsehole ass asses asshat asshole assholes bastard bastards bellend bitch bitches bitching bitchy bullshit
    cocksucker cunt dickhead dickheads dipshit douche douchebag douchebags dumbass dumbasses fatass fucker fuckface
    fuckwit imbecile jackass knobend knobhead moron morons motherfucker numbnuts prick pricks scumbag shithead
    shitheads skank slut twat wanker whore`,
  discriminatory: `beaner beaners chink chinks coon coons dago dagos darkie dyke dykes fag faggot faggots fags gook gooks gypped
    honky kike kikes kraut mongoloid negro nigga niggas nigger niggers paki pakis raghead ragheads retard retarded
    retards shemale spastic spic spics towelhead trannies tranny wetback wetbacks wop`,
  inappropriate: `crap crappy fart feck piss pissed pissing poop shit shits shitted shitting shitty turd`,
  blasphemy: 'damn goddamn',
};

/** Each word, in small letters, with its kinds. */
export const BadWords: Record<string, Kind[]> = {};
for (const [kind, words] of Object.entries(WORDS) as [Kind, string][])
  for (const word of words.split(/\s+/)) (BadWords[word] ??= []).push(kind);
