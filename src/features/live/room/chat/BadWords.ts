type Kind = 'sexual' | 'insult' | 'discriminatory' | 'inappropriate' | 'blasphemy';

/**
 * Words that are censored in the chat. A word can be in two categories. Words that are also names are left out on
 * purpose, so that users can write about "Moby Dick".
 */
const WORDS: Record<Kind, string> = {
  sexual: `anal ballsack ballsacks blowjob blowjobs bollock bollocked bollocks boner boners boob boobies boobs bukkake
    bunghole bungholes buttplug buttplugs cameltoe circlejerk clit clitoris clits clunge cock cocks cocksucker
    cocksuckers cocksucking creampie cum cumming cumshot cumshots cunnilingus cunt cunts deepthroat dickpic dickpics
    dicks dildo dildoes dildos ejaculate ejaculated ejaculating ejaculation facefuck fapping felching fellate
    fellatio fingerbang fingerbanged fingerbanging fisting footjob fuck fuckable fuckboy fuckboys fucked fucker
    fuckers fuckin fucking fucks fucktoy gangbang gangbanged gangbangs handjob handjobs hentai horny jerkoff
    jerkoffs jizz jizzed masturbate masturbated masturbating masturbation masturbator milf milfs minge minges
    motherfucker motherfuckers motherfucking muff nutsack nutsacks orgies orgy poontang porn porno pornography
    pornos pube pubes punani pussies pussy queef queefs rimjob rimjobs rimming schlong schlongs skank skanks skanky
    slut sluts slutty smegma spunk spunking tit titfuck titfucking tits titties titty tittyfuck titwank tosser
    tossers twat twats upskirt wank wanked wanker wankers wanking whore whored whores whoring`,
  insult: `arse arsehole arseholes arses ass asses asshat asshats asshole assholes asswipe asswipes bastard bastards
    bellend bellends bitch bitches bitching bitchy bullshit bullshitter bullshitting clusterfuck cocksucker cretin
    cretins cunt cunts dickhead dickheads dickwad dickwads dipshit dipshits douche douchebag douchebags douches
    dumbass dumbasses dumbfuck dumbfucks fatass fatasses fucker fuckers fuckface fuckfaces fuckhead fuckheads
    fucktard fucktards fuckwit fuckwits gobshite gobshites halfwit halfwits imbecile imbeciles jackass jackasses
    jackoff knobend knobends knobhead knobheads lardass moron morons motherfucker motherfuckers nobhead numbnuts
    pisshead pissheads prick pricks scumbag scumbags shitbag shitbags shitface shithead shitheads shitstain skank
    skanks slut sluts smartass tosspot tosspots twat twats wanker wankers wankstain whore whores`,
  discriminatory: `beaner beaners chink chinks coon coons dago dagos darkie darkies dykes fag faggot faggotry faggots fags gook
    gooks gypped honkies honky kike kikes kraut libtard libtards mongoloid mongoloids negro nigga niggas nigger
    niggers paki pakis pikey pikeys raghead ragheads retard retarded retards shemale shemales spastic spaz spazzes
    spic spics tard tards towelhead towelheads trannies tranny wetback wetbacks wog wogs wop wops`,
  inappropriate: `apeshit batshit bullcrap crap crapped crapping crappy fart farted farting farts feck horseshit piss pissed
    pisses pissing pissy poop pooped pooping shit shite shits shitted shittier shittiest shitting shitty turd turds`,
  blasphemy: `dammit damn goddamn goddamned goddamnit`,
};

/** Maps each word, in lowercase, to its categories. */
export const BadWords: Record<string, Kind[]> = {};
for (const [kind, words] of Object.entries(WORDS) as [Kind, string][])
  for (const word of words.split(/\s+/)) (BadWords[word] ??= []).push(kind);
