import { useState } from 'react';
import { apiCriarJogo } from '@/data/api/jogos';
import { useI18n } from '@/shell/i18n';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { useVoltarDaqui } from '@/shell/useVoltarDaqui';
import { appAlert, Campo, Escolha, Pilha, PrimaryButton } from '@/ui';
import { CampoDeData } from '@/ui/CampoDeData';
import { useGuardar } from './useGuardar';

const VAZIO = { adversario: '', data: '', hora: '' };

export function NovoAmigavel({ equipa }: { equipa: string }) {
  const { t } = useI18n();
  const voltar = useVoltarDaqui();
  const [escritos, setEscritos] = useState(VAZIO);
  const [emCasa, setEmCasa] = useState(true);

  const criar = useGuardar(async ({ token }) => {
    const [adversario, data, hora] = [escritos.adversario.trim(), escritos.data.trim(), escritos.hora.trim()];
    if (!adversario || !data) return appAlert(t('jogo.faltamDados'), t('jogo.faltamDadosBody'));
    const jogo = { data, hora: hora || undefined, em_casa: emCasa, adversario, competicao: 'Amigável' };
    await apiCriarJogo(token, equipa, jogo);
    // The Back key closes the alert without leaving, and a form still filled in would invite a second game.
    setEscritos(VAZIO);
    appAlert(t('jogo.amigavelCriado'), '', [{ text: t('common.back'), onPress: voltar }]);
  });

  usePerguntarAoSair(Object.values(escritos).some((texto) => texto.trim()) && !criar.aFazer);

  const campo = (nome: keyof typeof VAZIO) => ({
    value: escritos[nome],
    onChangeText: (texto: string) => setEscritos((antes) => ({ ...antes, [nome]: texto })),
  });
  const lados = [
    { value: true, label: t('jogo.emCasa') },
    { value: false, label: t('jogo.fora') },
  ];

  return (
    <Pilha gap={14}>
      <Campo label={t('jogo.adversario')} placeholder={t('jogo.adversarioPlaceholder')} {...campo('adversario')} />
      <CampoDeData label={t('jogo.data')} placeholder={t('jogo.dataFormato')} {...campo('data')} />
      <Campo label={t('jogo.horaOpcional')} placeholder="HH:MM" {...campo('hora')} />
      <Escolha
        suave
        forma="segmentos"
        label={lados.map(({ label }) => label).join(' / ')}
        opcoes={lados}
        value={emCasa}
        onChange={setEmCasa}
      />
      <PrimaryButton label={t('jogo.criarAmigavel')} {...criar} style={{ marginTop: 6 }} />
    </Pilha>
  );
}
